/*
 * Lets a unit strike from its tile, or walk to a tile from which it could. CanAttack makes the
 * choice, and the check, the score and the final info each call it afresh, so with several
 * ordinary targets in reach the random draw may name another one each time. What carries over lies
 * on the unit's blackboard: the range reduction, and the CanAttackHero flag that the check clears
 * and the score sets.
 */
using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>
/// The basic attack: from where the unit stands, or else a move to a tile from which it can hit. The blow itself is then a
/// later decision's.
/// </summary>
public sealed class AttackEnemyAiBehaviour : AiBehaviour
{
    public float CanKillScore { get; init; } = 10;

    public float ScoreIfNeedMoveToAttack { get; init; } = 4;

    /// <summary>For these it also leaves a target that it has in reach.</summary>
    public IReadOnlyList<EEntityType> FocusOn { get; init; } = [];

    public bool CanKillHero { get; init; } = true;

    /// <summary>In percent, drawn at each decision.</summary>
    public int KillHeroChance { get; init; } = 100;

    /// <summary>Drawn once a turn.</summary>
    public DistanceLimitation DistanceLimitation { get; init; } = new();

    public bool CanGoOnEnemyPortal { get; init; } = true;

    protected override string Title => "AI ATTACK behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit)
    {
        unit.Blackboard.CanAttackHero = false;
        if (CanAttack(unit) is not { } attack)
        {
            return false;
        }

        // A refused hero kill ends the check, and no other target is tried. At a chance of 100 the
        // draw always passes.
        if (attack is { IsKill: true, Target.Type: EEntityType.Hero } && !(CanKillHero && Passes(KillHeroChance)))
        {
            return false;
        }

        // GetMoveCandidates bars the portal only as a destination; this also rejects a walk that
        // crosses it.
        return CanGoOnEnemyPortal || attack.MovePos is not { } tile || !PathTo(unit, tile).Contains(unit.OpponentPortalTile);
    }

    public override float EvaluateScore(AiUnit unit)
    {
        if (CanAttack(unit) is not { } attack)
        {
            return NoScore;
        }

        // Set for a target of any type, not just a hero.
        unit.Blackboard.CanAttackHero = true;
        // A kill outranks the need to move: by default, a preferred target that falls after a walk
        // gives 10, not 4.
        return attack.IsKill ? CanKillScore : attack.MovePos is not null ? ScoreIfNeedMoveToAttack : BaseScore;
    }

    /// <summary>
    /// A move carries the spell for the later blow; a blow on the spot needs exactly one attacked
    /// tile, or the result is null.
    /// </summary>
    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => CanAttack(unit) switch
    {
        { MovePos: { } tile } => AiBehaviorInfo.Move(unit.Id, PathTo(unit, tile)) is { } move ? move with { SpellToCast = unit.Orders.AttackFrom(tile) } : null,
        { } attack when unit.Orders.Attack(attack.Target.Id, waypoints: []) is { AttackedTiles: [var tile] } blow =>
            new AiBehaviorInfo(EBehaviourType.BasicAttack, unit.Id, tile, blow.Spell),
        _ => null,
    };

    private static TilePath PathTo(AiUnit unit, int tile) => unit.Orders.PathThrough([tile]);

    private static Attack Against(AiUnit unit, Entity target, int? movePos = null) => new(target, WillKill(unit, target, movePos ?? unit.Tile), movePos);

    private static bool WillKill(AiUnit unit, Entity target, int from) => unit.Orders.WillKill(target.Id, unit.Orders.BlowFrom(from, target.Id));

    /// <summary>
    /// A preferred target in reach comes first, then a preferred one after a move, then a random
    /// one in reach, then the fallback.
    /// </summary>
    private Attack? CanAttack(AiUnit unit)
    {
        if (!unit.Orders.CanCombat)
        {
            return null;
        }

        var targets = unit.Orders.TargetsFrom(unit.Tile);
        if (targets.FindIndex(IsPreferred) is >= 0 and var preferred)
        {
            return Against(unit, targets[preferred]);
        }

        if (!CanKillHero)
        {
            targets.RemoveAll(target => target.Type == EEntityType.Hero && WillKill(unit, target, unit.Tile));
        }

        if (!unit.Orders.CanMove)
        {
            return CanKillHero && targets.Count > 0 ? Against(unit, targets.Draw()) : null;
        }

        Attack? fallback = null;
        foreach (var tile in GetMoveCandidates(unit))
        {
            foreach (var target in unit.Orders.TargetsFrom(tile))
            {
                if (IsPreferred(target))
                {
                    return Against(unit, target, tile);
                }

                // Overwritten on each pass, so the last target found stays. Its kill is not worked
                // out, so it scores as a move.
                fallback = new Attack(target, IsKill: false, tile);
            }
        }

        return targets.Count > 0 ? Against(unit, targets.Draw()) : fallback;
    }

    private bool IsPreferred(Entity target) => FocusOn.Contains(target.Type);

    private IEnumerable<int> GetMoveCandidates(AiUnit unit)
    {
        // The first draw is kept, so later calls search the same range. A range of 4 less 2 gives
        // 2; less 6 it still gives 1.
        var modifier = DistanceLimitation.UseDistanceLimitation ? unit.Blackboard.MoveRangeModifier ??= DistanceLimitation.RandomDistanceRemoved() : 0;
        var tiles = unit.Orders.TilesWithin(AiUtil.Shorten(unit.Orders.MoveRange, modifier));
        return tiles.Where(tile => (CanGoOnEnemyPortal || tile != unit.OpponentPortalTile) && unit.PortalRace.MayGoTo(tile));
    }

    /// <param name="MovePos">Where the unit has to go first.</param>
    private sealed record Attack(Entity Target, bool IsKill, int? MovePos);
}
