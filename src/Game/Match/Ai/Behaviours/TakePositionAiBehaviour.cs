using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>
/// The hero steps onto the enemy's portal as soon as it can and would live, and stays there. Until then it goes towards it, back
/// from enemies who could strike it, or to a potion that heals it.
/// </summary>
public sealed class TakePositionAiBehaviour : AiBehaviour
{
    /// <summary>More than any way to the portal is worth.</summary>
    private const float DeadlyCost = 100_000;

    /// <summary>The score of the step onto the portal: who is there first wins first.</summary>
    public required float TakePortalScore { get; init; }

    protected override string Title => "AI POSITION behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) => unit.Orders.CanMove && (unit.Blackboard.BestMove = FindMove(unit)) is not null;

    public override float EvaluateScore(AiUnit unit) => CanTakePortal(unit) ? TakePortalScore : BaseScore;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => unit.Blackboard.BestMove;

    /// <summary>Nothing where no other tile is better.</summary>
    private static AiBehaviorInfo? FindMove(AiUnit unit)
    {
        var best = unit.Tile == unit.OpponentPortalTile ? unit.Tile
            : CanTakePortal(unit) ? unit.OpponentPortalTile
            : unit.Orders.Destinations.Where(unit.PortalRace.MayGoTo).Prepend(unit.Tile).MaxBy(tile => WorthOf(unit, tile));
        return best == unit.Tile ? null : AiBehaviorInfo.Move(unit.Id, unit.Orders.PathThrough([best]));
    }

    /// <summary>An enemy who stands on the own portal already would win before.</summary>
    private static bool CanTakePortal(AiUnit unit) => unit.Orders.Destinations.Contains(unit.OpponentPortalTile)
        && unit.EnemyHero?.Origin != unit.OwnPortalTile
        && unit.DangerOn(unit.OpponentPortalTile) < unit.Health;

    /// <summary>With each turn it dares more, so that somebody goes ahead where both would wait.</summary>
    private static float WorthOf(AiUnit unit, int tile) =>
        -((Worth.Step + GamePlayEngine.Module<IClockModule>().BegunTurn) * unit.Orders.StepsFrom(tile, unit.OpponentPortalTile))
        + Worth.OfPotion(unit, tile) - unit.DangerOn(tile) - (unit.IsDeadly(tile) ? DeadlyCost : 0);
}
