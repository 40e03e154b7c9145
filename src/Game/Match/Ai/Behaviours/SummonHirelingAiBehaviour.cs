using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The hero summons a hireling as far along its own way as it can: that to the enemy's hero, or that home.</summary>
public sealed class SummonHirelingAiBehaviour : AiBehaviour
{
    /// <summary>Added while the enemy has more hirelings.</summary>
    public float OutnumberedScoreBonus { get; init; } = 5;

    /// <summary>The first turn in which it summons; both players' turns count, from 0.</summary>
    public int TurnToWaitBeforeSummoning { get; init; }

    /// <summary>Towards the enemy's hero.</summary>
    public bool Agressive { get; init; }

    public bool SummonOnlyIfOutnumbered { get; init; }

    /// <summary>Whether the hireling may stand on the own portal. With it chance picks the hireling, without it the first comes first.</summary>
    public bool CanBlockPortal { get; init; } = true;

    protected override string Title => "AI SUMMON Hireling Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) =>
        GamePlayEngine.Module<IClockModule>().BegunTurn >= TurnToWaitBeforeSummoning
        && (!SummonOnlyIfOutnumbered || IsOutnumbered(unit))
        && GetBehaviourInfo(unit) is not null;

    public override float EvaluateScore(AiUnit unit) => BaseScore + (IsOutnumbered(unit) ? OutnumberedScoreBonus : 0);

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit)
    {
        if (unit.AvailableSummonSpells is not [var first, ..] summons || (Agressive ? unit.EnemyHero?.Origin : unit.OwnPortalTile) is not { } goal)
        {
            return null;
        }

        var spell = CanBlockPortal ? summons.Draw() : first;
        var way = unit.Orders.FindPath(goal, tryAvoidDamage: !Agressive);
        return Enumerable.Reverse((Agressive ? unit.Orders.DrawAlike(way, goal) : way).Tiles)
            .Where(tile => (CanBlockPortal || tile != unit.OwnPortalTile) && unit.GetPossibleTile(spell).Contains(tile))
            .Select(tile => new AiBehaviorInfo(EBehaviourType.Summon, unit.Id, tile, spell))
            .FirstOrDefault();
    }

    private static bool IsOutnumbered(AiUnit unit)
    {
        var hirelings = GamePlayEngine.Module<IEntityModule>().GetEntities(static entity => entity.Type == EEntityType.Hireling);
        var mine = hirelings.Count(hireling => hireling.OwnerId == unit.Owner);
        return mine < hirelings.Count - mine;
    }
}
