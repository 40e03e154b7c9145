namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>
/// Aims an area that begins at the caster and points towards the chosen tile, one of those around the caster. A tap farther
/// on, as on an enemy that the area would hit, means the tile on the way there.
/// </summary>
public sealed class OrientedAoeFromOriginTargeting(Aim aim) : AoeFromTileTargeting(aim)
{
    protected override int[] AreaOf(int tile) => SpellArea.AheadOfCaster(Spell, tile, Aim.CasterId);

    protected override int AimFor(int tile) => CastingArea.Contains(tile) ? tile : CastingArea
        .Where(direction => AreaOf(direction).Contains(tile))
        .OrderBy(direction => GridModule.Pathfinder.GetDistanceBetweenTiles(direction, tile))
        .FirstOrDefault(tile);
}
