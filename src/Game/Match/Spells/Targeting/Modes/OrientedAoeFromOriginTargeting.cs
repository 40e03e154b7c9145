namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims an area that begins at the caster and points towards the chosen tile.</summary>
public sealed class OrientedAoeFromOriginTargeting(Aim aim) : AoeFromTileTargeting(aim)
{
    protected override int[] AreaOf(int tile) => Spell.AoePattern.IsValid ? AreaAround(CasterTile, DirectionOf(tile)) : [tile];
}
