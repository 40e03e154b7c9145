using Fennow.Engine.UI;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Board.Input;

/// <summary>Tells what the player does on the board, by pointer or by keys: taps on tiles and units, and drags.</summary>
public interface IInputModule : IBaseGameplayModule
{
    UEventHandler<PointerEvent> BoardBeginDrag { get; }

    UEventHandler<PointerEvent> BoardDrag { get; }

    UEventHandler<PointerEvent> BoardEndDrag { get; }

    /// <summary>With <see cref="Grid.OffBoard"/> for a tap beside the tiles.</summary>
    UEventHandler<PointerEvent, int> TilePointerClick { get; }

    UEventHandler<PointerEvent, EntityInstance> UnitPointerClick { get; }

    /// <summary>The tile that the player points at or has moved the cursor to; <see cref="Grid.OffBoard"/> for none.</summary>
    UEventHandler<int> TileCursorMoved { get; }

    /// <summary>The back key was pressed on the board: the player takes back what they have begun there.</summary>
    UEventHandler BackPressed { get; }

    /// <summary>
    /// What the player is picking just now, if anything. A tap on a figure means its unit; but where the hat of one that is
    /// no valid choice hides a unit or an empty tile that is, it means what is hidden.
    /// </summary>
    IBoardChoice? Choice { get; set; }

    /// <summary>Whether a tapped tile confirms itself after <see cref="TimeSelectionTimer"/> seconds; otherwise a second tap does.</summary>
    bool IsOneClickInput { get; }

    float TimeSelectionTimer { get; }

    /// <summary>Whether the screen is touched anywhere, or Enter is down; never while a popup is shown.</summary>
    bool AnyInput { get; }

    /// <summary>Whether a touch or a press of Enter began in this frame; never while a popup is shown.</summary>
    bool AnyInputDown { get; }

    /// <summary>Whether a touch or a press of Enter ended in this frame; never while a popup is shown.</summary>
    bool AnyInputUp { get; }

    /// <summary>The unit on a tile, if it takes taps.</summary>
    EntityInstance? UnitOn(int tile);

    void SetInputMode(EInputMode mode);

    void ToggleForceTileSelection(bool enabled, int tile);

    void ToggleForceUnitSelection(bool enabled, EntityId entity);

    /// <summary>A trigger that is taken out stays as it is, whatever the mode becomes.</summary>
    void SetInputOnInstance(InputTriggerId id, bool enable);
}
