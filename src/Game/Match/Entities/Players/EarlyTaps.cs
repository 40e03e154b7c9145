using Fennow.Game.Match.Board.Input;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>
/// Taps on the board that come while the player's own action plays out. The last press of all is kept, wherever it was, and
/// means afterwards what it says: strike there, go there, take that unit. So does an order that a resynchronisation interrupts.
/// </summary>
/// <param name="selectUnit">Takes a tap on a unit when none is in hand.</param>
internal sealed class EarlyTaps(HudEventListener hud, MovementControllerComponent movementController, Action<EntityId> selectUnit)
{
    private readonly IInputModule inputModule = GamePlayEngine.Module<IInputModule>();
    private (int[] Tiles, EntityId Target) interruptedOrder = ([], EntityId.Invalid);

    public void Keep(EntityId unit) => Keep(() => CarryOut(unit));

    public void Keep(int tile) => Keep(() => CarryOut(tile));

    /// <summary>Before the board is corrected: the order was worked out on the old one.</summary>
    public void KeepOrder() => interruptedOrder = movementController.TappedOrder;

    /// <summary>Once, and only what is still possible; the board says why something is not.</summary>
    public void RepeatOrder()
    {
        var (tiles, target) = interruptedOrder;
        interruptedOrder = ([], EntityId.Invalid);
        Array.ForEach(tiles, GoTo);
        if (target.IsValid)
        {
            CarryOut(target);
        }
    }

    private void Keep(Action tap)
    {
        // An action may itself ask for a tile.
        if (inputModule.Choice is null || movementController.IsActive)
        {
            hud.Press(tap);
        }
    }

    /// <summary>Whoever has just acted is in hand again by itself: a tap on that unit was not meant to let it go.</summary>
    private void CarryOut(EntityId unit)
    {
        if (!movementController.IsActive)
        {
            selectUnit(unit);
        }
        else if (unit != movementController.SelectedEntity)
        {
            movementController.OnUnitClicked(unit);
        }
    }

    private void CarryOut(int tile)
    {
        if (inputModule.UnitOn(tile) is { } unit)
        {
            CarryOut(unit.Id);
        }
        else
        {
            GoTo(tile);
        }
    }

    private void GoTo(int tile)
    {
        if (movementController.AcceptsTile(tile))
        {
            movementController.OnTileClicked(tile);
        }
        else
        {
            UnitAlert.Show(tile, movementController.IsActive ? UnitAlert.OutOfRange : UnitAlert.NoUnit);
        }
    }
}
