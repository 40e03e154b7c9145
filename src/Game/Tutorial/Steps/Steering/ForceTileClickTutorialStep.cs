/*
 * Restricts selection to one tile and listens for tile clicks in Force; Release undoes both, and a
 * click reaches the base class through OnTapped.
 */
using Fennow.Engine.UI;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Has the player tap a tile.</summary>
public sealed class ForceTileClickTutorialStep : ForceClickTutorialStep
{
    [TileIndex]
    public required int PreciseTile { get; init; }

    public override int Tile => PreciseTile;

    protected override void Force()
    {
        InputModule.ToggleForceTileSelection(true, PreciseTile);
        InputModule.TilePointerClick.AddListener(OnTileClicked);
    }

    protected override void Release()
    {
        InputModule.TilePointerClick.RemoveListener(OnTileClicked);
        InputModule.ToggleForceTileSelection(false, PreciseTile);
    }

    /// <summary>
    /// The clicked tile is not compared here; the step relies on the restriction set in Force.
    /// </summary>
    private void OnTileClicked(PointerEvent pointer, int tile) => OnTapped();
}
