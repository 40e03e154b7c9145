using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities.Players;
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

    private static ShoveEntityBoardSystem Shoves => GamePlayEngine.Module<IBoardModule>().BoardSystem<ShoveEntityBoardSystem>();

    public override bool AcceptsTile(int tile) => selectedTile is null ? base.AcceptsTile(tile) : destinations.Contains(tile);

    public override string? RefusalOf(int tile) => selectedTile is not null ? null
        : TargetOn(tile) is { IsValid: true } target && Shoves.IsFirm(target) ? UnitAlert.Firm
        : base.RefusalOf(tile);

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

    protected override int[] FindCastingArea(int[] inReach) => Array.FindAll(inReach, tile => TargetOn(tile) is { IsValid: true } target && !Shoves.IsFirm(target));

    protected override IEnumerable<EntityId> HitFrom(int[] tiles) => tiles.Select(TargetOn);

    private void SelectTarget(int tile)
    {
        if (!AcceptsTile(tile))
        {
            Aim.OnSpellCanceled();
            return;
        }

        // It is the shoved unit that has to get there, whatever the caster sees.
        var target = TargetOn(tile);
        selectedTile = tile;
        destinations = Array.FindAll(
            SpellModule.GetSpellArea(Spell.AoePattern, needLineOfSight: false, tile, target), destination => Spell.TileValidation.IsValid(destination, target));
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
            ChoiceMarks.ShowPath(Shoves.RouteOf(target, line));
            ChoiceMarks.ShowDamage(SpellModule.ForeseeDamage(Aim.SpellId, [from, tile], Aim.CasterId));
        }
        else
        {
            ChoiceMarks.ShowMarker(Marker, tile);
        }
    }

    private EntityId TargetOn(int tile) => ShoveTargetComputation.TargetOn(tile, Spell, Aim.CasterId);
}
