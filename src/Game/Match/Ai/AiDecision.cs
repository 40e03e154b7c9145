using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Ai.Behaviours;

namespace Fennow.Game.Match.Ai;

/// <summary>The behaviour that has won a decision, and what it will have its unit do.</summary>
internal sealed record BestBehaviorEntity(AiUnit Unit, AiBehaviour Behaviour, AiBehaviorInfo Info);

/// <summary>
/// The choice of one action for a side. Scores only rank the behaviours of one unit; which of the units that have
/// something to do acts next is left to chance.
/// </summary>
internal sealed class AiDecision(IEnumerable<(AiUnit Unit, AiEntity Set)> units)
{
    /// <summary>What has come to nothing, or has failed. The bot goes on without it.</summary>
    private readonly HashSet<(AiUnit, AiBehaviour)> dropped = [];

    /// <summary>The best of each unit that has something to do: what the last draw was made from.</summary>
    public List<(AiUnit Unit, AiBehaviour Behaviour)> BestBehaviors { get; private set; } = [];

    /// <returns>Nothing when no unit has anything left to do.</returns>
    public BestBehaviorEntity? Make()
    {
        List<(AiUnit Unit, AiEntity Set)> all = [.. units];
        while (true)
        {
            BestBehaviors = [];
            foreach (var (each, set) in all)
            {
                if (EvaluatePossibleBehaviours(each, set) is { } best)
                {
                    BestBehaviors.Add((each, best));
                }
            }

            if (BestBehaviors.Count == 0)
            {
                return null;
            }

            var (unit, behaviour) = BestBehaviors.Draw();
            if (Ask(unit, behaviour, () => behaviour.GetBehaviourInfo(unit)) is { } info)
            {
                return new BestBehaviorEntity(unit, behaviour, info);
            }

            dropped.Add((unit, behaviour));
        }
    }

    /// <summary>Of equal scores the earlier behaviour wins.</summary>
    private AiBehaviour? EvaluatePossibleBehaviours(AiUnit unit, AiEntity set)
    {
        (AiBehaviour? Behaviour, float Score) best = (null, AiBehaviour.NoScore);
        foreach (var behaviour in set.Behaviours.Where(behaviour => !behaviour.IgnoreForDebug && !dropped.Contains((unit, behaviour))))
        {
            var score = Ask<float?>(unit, behaviour, () => behaviour.EvaluateCanExecuteBehavior(unit) ? behaviour.EvaluateScore(unit) : null);
            if (score >= 0 && score > best.Score)
            {
                best = (behaviour, score.Value);
            }
        }

        return best.Behaviour;
    }

    private T? Ask<T>(AiUnit unit, AiBehaviour behaviour, Func<T> question)
    {
        try
        {
            return question();
        }
        catch (Exception error)
        {
            GameEngine.Platform.Log.Error($"{behaviour.GetType().Name} has failed for {unit.Entity.DefinitionId}: {error}");
            dropped.Add((unit, behaviour));
            return default;
        }
    }
}
