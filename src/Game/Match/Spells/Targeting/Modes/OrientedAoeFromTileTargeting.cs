namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims an area that lies at the chosen tile and points away from the caster.</summary>
public sealed class OrientedAoeFromTileTargeting(Aim aim) : AoeFromTileTargeting(aim)
{
    protected override int[] AreaOf(int tile) => SpellArea.AwayFromCaster(Spell, tile, Aim.CasterId);
}
