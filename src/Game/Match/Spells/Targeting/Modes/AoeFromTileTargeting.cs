namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims an area at a tile, but only where it would hit something.</summary>
public class AoeFromTileTargeting(Aim aim) : DefaultTargeting(aim)
{
    protected override int[] FindCastingArea(int[] inReach) => Array.FindAll(
        inReach, tile => Spell.TileValidation.IsValid(tile, Aim.CasterId) && SpellModule.GetSpellTargets(Aim.SpellId, [tile], Aim.CasterId).Count > 0);

    protected override int[] AreaOf(int tile) => SpellArea.Around(Spell, tile, Aim.CasterId);
}
