using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Spells.Targeting.Computations;
using Fennow.Game.Presentation.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Picks a unit, then the tile to which it is shoved. A tap beside those tiles leads back to the choice of the unit.</summary>
public sealed class ShoveTargeting(Aim aim) : BaseTargetingMode(aim)
{
    private int? selectedTile;
    private int? confirmTile;
    private int[] destinations = [];

    public override bool AcceptsTile(int tile) => selectedTile is null ? base.AcceptsTile(tile) : destinations.Contains(tile);

    public override string? RefusalOf(int tile) => selectedTile is null ? base.RefusalOf(tile) : null;

    public override void OnTileClicked(int tile)
    {
        if (selectedTile is not { } from)
        {
            SelectTarget(tile);
        }
        else if (!AcceptsTile(tile))
        {
            selectedTile = confirmTile = null;
            DisplayCastingArea();
        }
        else if (tile == confirmTile || IsOneClickInput)
        {
            Aim.OnTargetSelected([from, tile]);
        }
        else
        {
            confirmTile = tile;
            DisplayChoice(tile);
        }
    }

    public override void OnTilePointed(int tile)
    {
        if (confirmTile is null)
        {
            DisplayChoice(tile);
        }
    }

    protected override int[] FindCastingArea(int[] inReach) => Array.FindAll(inReach, tile => TargetOn(tile).IsValid);

    protected override IEnumerable<EntityId> HitFrom(int[] tiles) => tiles.Select(TargetOn);

    private void SelectTarget(int tile)
    {
        if (!AcceptsTile(tile))
        {
            Aim.OnSpellCanceled();
            return;
        }

        selectedTile = tile;
        destinations = DestinationsFrom(tile);
        Reset();
        RangeMarks.ShowZone(destinations, EGridHighlightType.PowerRange);
        RangeMarks.ShowMarker(Marker, tile);
    }

    private void DisplayChoice(int tile)
    {
        ChoiceMarks.Clear();
        if (!AcceptsTile(tile))
        {
            return;
        }

        if (selectedTile is { } from)
        {
            // Whose traps hold it, and what is in its way, depends on the shoved unit.
            var target = TargetOn(from);
            var line = GridModule.Pathfinder.GetLinePathToTile(from, tile, target);
            ChoiceMarks.ShowPath(GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>().RouteOf(target, line, minPathLength: 2));
            ShowOutcome(from, tile);
            return;
        }

        ChoiceMarks.ShowMarker(Marker, tile);
        if (DestinationsFrom(tile) is [])
        {
            ChoiceMarks.ShowShortfalls([new(TargetOn(tile), EShortfall.NoRoom)]);
        }
    }

    /// <summary>It is the shoved unit that has to get there, whatever the caster sees.</summary>
    private int[] DestinationsFrom(int tile)
    {
        var target = TargetOn(tile);
        return Array.FindAll(
            SpellModule.GetSpellArea(Spell.AoePattern, needLineOfSight: false, tile, target), destination => Spell.TileValidation.IsValid(destination, target));
    }

    private EntityId TargetOn(int tile) => ShoveTargetComputation.TargetOn(tile, Spell, Aim.CasterId);
}
