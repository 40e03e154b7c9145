using System.Text.Json.Serialization;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>
/// One thing that a unit of the bot can think of. It answers whether it can be done now, how good that would be, and what
/// exactly it would be. A behaviour holds only its settings, so all units share it. Every kind stands in this table.
/// </summary>
[JsonDerivedType(typeof(AttackEnemyAiBehaviour), nameof(AttackEnemyAiBehaviour))]
[JsonDerivedType(typeof(CastAbilityAiBehaviour), nameof(CastAbilityAiBehaviour))]
[JsonDerivedType(typeof(CastSpellAiBehaviour), nameof(CastSpellAiBehaviour))]
[JsonDerivedType(typeof(ClearPortalAiBehaviour), nameof(ClearPortalAiBehaviour))]
[JsonDerivedType(typeof(MoveTowardsEnemyPortalAiBehaviour), nameof(MoveTowardsEnemyPortalAiBehaviour))]
[JsonDerivedType(typeof(MoveTowardsEnemyTargetAiBehaviour), nameof(MoveTowardsEnemyTargetAiBehaviour))]
[JsonDerivedType(typeof(ProtectPortalAiBehaviour), nameof(ProtectPortalAiBehaviour))]
[JsonDerivedType(typeof(SummonHirelingAiBehaviour), nameof(SummonHirelingAiBehaviour))]
[JsonDerivedType(typeof(TakeBestActionAiBehaviour), nameof(TakeBestActionAiBehaviour))]
[JsonDerivedType(typeof(TakePositionAiBehaviour), nameof(TakePositionAiBehaviour))]
public abstract class AiBehaviour
{
    /// <summary>The score of what is not worth doing.</summary>
    public const float NoScore = -1;

    public float BaseScore { get; init; }

    /// <summary>Takes it out of its set.</summary>
    public bool IgnoreForDebug { get; init; }

    /// <summary>A note for who writes a set, as is <see cref="UseMana"/>: the rules themselves tell who is stunned and what costs mana.</summary>
    public bool BlockedByStun { get; init; } = true;

    public bool UseMana { get; init; }

    /// <summary>How the log names it.</summary>
    protected abstract string Title { get; }

    protected static Random Random => GameEngine.Platform.Random;

    protected static AiWorth Worth => GamePlayEngine.Module<IAiModule>().Config.Worth;

    public abstract bool EvaluateCanExecuteBehavior(AiUnit unit);

    /// <summary>Only asked when it can be done.</summary>
    public virtual float EvaluateScore(AiUnit unit) => BaseScore;

    /// <summary>Only asked when it has won. What is left to chance is drawn anew, so it may still come to nothing.</summary>
    public abstract AiBehaviorInfo? GetBehaviourInfo(AiUnit unit);

    public virtual void ExecuteBehaviour(AiUnit unit, AiBehaviorInfo info, RegisterActionDelegate registerAction)
    {
        GameEngine.Platform.Log.Info($"{Title} {unit.Entity.Type} {unit.Entity.DefinitionId}\n{info}\n");
        var commands = GamePlayEngine.Module<ICommandModule>();
        if (info.BehaviourType == EBehaviourType.Move)
        {
            registerAction(unit.Id, EPlayerActionType.Move, () => commands.GetCommand<MoveEvent>().SendEvent(unit.Owner, unit.Id, info.Path));
            return;
        }

        var spell = info.SpellToCast;
        registerAction(
            unit.Id,
            info.BehaviourType == EBehaviourType.CastSpell ? EPlayerActionType.Spell : EPlayerActionType.Combat,
            () => commands.GetCommand<CastSpellEvent>().SendEvent(unit.Owner, AiUnit.DefinitionOf(spell).SpellType, unit.Id, [info.TargetTile], spell));
    }

    /// <summary>A draw from 0 to 100, both included: so even a chance of 0 passes once in 101 times.</summary>
    protected static bool Passes(int chance) => Random.Next(0, 101) <= chance;
}
