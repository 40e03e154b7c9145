/*
 * Moves a unit along a path to the chosen kind of target, if need be some tiles short of it. The
 * check comes first: it draws the shortfall and leaves it on the unit's blackboard, from where
 * GetBehaviourInfo reads it to search with the same number. Both pass their paths through
 * MoveAlong, which can refuse the enemy's portal.
 */
using Fennow.Game.Core.Collections;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>What a unit heads for. Where the enemy has no hireling, that means the hero too.</summary>
public enum TowardTarget
{
    Portal = 0,
    Hero = 1,
    Hireling = 2,
}

/// <summary>The unit moves towards the enemy's portal, hero or one of their hirelings.</summary>
public sealed class MoveTowardsEnemyTargetAiBehaviour : AiBehaviour
{
    public TowardTarget TowardTarget { get; init; }

    /// <summary>Drawn once for each decision.</summary>
    public DistanceLimitation DistanceLimitation { get; init; } = new();

    /// <summary>
    /// When false, a path that contains the portal gives no move, and the first hireling is the
    /// target instead of a random one.
    /// </summary>
    public bool CanGoOnEnemyPortal { get; init; } = true;

    protected override string Title => "AI MOVE Towards TARGET Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => unit.Orders.CanMove && GetTile(unit) is { } target
        && MoveAlong(unit, unit.Orders.FindPath(target, tilesLess: unit.Blackboard.TilesLess = DistanceLimitation.RandomDistanceRemoved())) is not null;

    /// <summary>
    /// The path drawn among like ones is tried first; if it gives no move, for instance because it
    /// crosses a forbidden portal, the path found before serves.
    /// </summary>
    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) =>
        GetTile(unit) is { } target && unit.Orders.FindPath(target, tilesLess: unit.Blackboard.TilesLess) is var path
            ? MoveAlong(unit, unit.Orders.DrawAlike(path, target)) ?? MoveAlong(unit, path)
            : null;

    private AiBehaviorInfo? MoveAlong(AiUnit unit, TilePath path) => CanGoOnEnemyPortal || !path.Contains(unit.OpponentPortalTile) ? unit.MoveAlong(path) : null;

    /// <summary>
    /// With no enemy hireling the list pattern fails and the last arm answers with the hero's tile,
    /// or null without a hero.
    /// </summary>
    private int? GetTile(AiUnit unit) => TowardTarget switch
    {
        TowardTarget.Portal => unit.OpponentPortalTile,
        TowardTarget.Hireling when EnemyHirelings(unit) is [var first, ..] all =>
            GamePlayEngine.Module<IGridModule>().GetEntityTile((CanGoOnEnemyPortal ? all.Draw() : first).Id),
        _ => unit.EnemyHero?.Origin,
    };

    private static List<Entity> EnemyHirelings(AiUnit unit) =>
        GamePlayEngine.Module<IEntityModule>().GetEntitiesForOwner(unit.Opponent).FindAll(static entity => entity.Type == EEntityType.Hireling);
}
