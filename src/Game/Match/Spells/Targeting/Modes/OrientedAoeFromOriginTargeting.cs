namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims an area that begins at the caster and points towards the chosen tile.</summary>
public sealed class OrientedAoeFromOriginTargeting(Aim aim) : AoeFromTileTargeting(aim)
{
    protected override int[] AreaOf(int tile) => SpellArea.AheadOfCaster(Spell, tile, Aim.CasterId);
}
