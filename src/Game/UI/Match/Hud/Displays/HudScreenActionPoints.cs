using Fennow.Engine.Objects;
using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Match;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>The boot and the sword of one unit: whether it can still move, and still attack.</summary>
public sealed class HudScreenActionPoints : Component
{
    public required ActionPoints Move { get; set; }

    public required ActionPoints Attack { get; set; }

    /// <param name="inUse">The action that the player is choosing for the unit just now, if any.</param>
    public void Show(UnitOrders orders, EPlayerActionType inUse)
    {
        Object.SetActive(true);
        Move.Show(orders.CanMove, inUse == EPlayerActionType.Move);
        Attack.Show(orders.CanCombat, inUse == EPlayerActionType.Combat);
    }

    public void End() => Object.SetActive(false);
}
