namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>The portal rush: a hero heads for the enemy's portal, a hireling for the enemy's hero.</summary>
public sealed class MoveTowardsEnemyPortalAiBehaviour : AiBehaviour
{
    /// <summary>Drawn for each path.</summary>
    public DistanceLimitation DistanceLimitation { get; init; } = new();

    protected override string Title => "AI MOVE Towards PORTAL Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => unit.Orders.CanMove && GetBehaviourInfo(unit) is not null;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) =>
        (unit.IsHero ? unit.OpponentPortalTile : unit.EnemyHero?.Origin) is { } target
            ? unit.MoveAlong(unit.Orders.FindPath(target, tilesLess: DistanceLimitation.RandomDistanceRemoved()))
            : null;
}
