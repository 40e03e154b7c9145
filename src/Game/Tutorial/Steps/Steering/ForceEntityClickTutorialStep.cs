/*
 * Narrows the base class's forced click to one unit: Force finds the unit by its tile, restricts
 * selection to its id and listens for clicks, and Release takes both back.
 */
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Has the player tap the unit on a tile. It fails when none stands there.</summary>
public sealed class ForceEntityClickTutorialStep : ForceClickTutorialStep
{
    [TileIndex]
    public required int EntityTile { get; init; }

    public override int Tile => EntityTile;

    protected override void Force()
    {
        // First throws when nothing on the tile is a unit, and it does so before selection is
        // restricted or a listener added.
        var unit = GamePlayEngine.Module<IGridModule>().GetEntitiesOnTile(EntityTile).Select(GamePlayEngine.Module<IEntityModule>().GetEntity).First(static piece => piece.IsUnit);
        InputModule.ToggleForceUnitSelection(true, unit.Id);
        InputModule.UnitPointerClick.AddListener(OnUnitClicked);
    }

    protected override void Release()
    {
        InputModule.UnitPointerClick.RemoveListener(OnUnitClicked);
        InputModule.ToggleForceUnitSelection(false, EntityId.Invalid);
    }

    private void OnUnitClicked(PointerEvent pointer, EntityInstance unit) => OnTapped();
}
