namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>
/// Aims an area at a tile, but only where it would hit something. A tap on an enemy at whom it cannot be aimed, though the
/// area reaches them, means the tile from which it does most.
/// </summary>
public class AoeFromTileTargeting(Aim aim) : DefaultTargeting(aim)
{
    private Dictionary<int, int> AimByVictim => field ??= CastingArea
        .SelectMany(tile => EnemiesHitFrom([tile]), (tile, enemy) => (Aim: tile, Victim: GridModule.GetEntityTile(enemy)))
        .GroupBy(static hit => hit.Victim, static hit => hit.Aim)
        .ToDictionary(static aims => aims.Key, aims => aims.OrderBy(tile => GridModule.Pathfinder.GetDistanceBetweenTiles(tile, aims.Key)).MaxBy(GainFrom));

    public sealed override bool AcceptsTile(int tile) => base.AcceptsTile(AimFor(tile));

    public sealed override void OnTileClicked(int tile) => base.OnTileClicked(AimFor(tile));

    public sealed override void OnTilePointed(int tile) => base.OnTilePointed(AimFor(tile));

    protected override int[] FindCastingArea(int[] inReach) => Array.FindAll(
        inReach, tile => Spell.TileValidation.IsValid(tile, Aim.CasterId) && SpellModule.GetSpellTargets(Aim.SpellId, [tile], Aim.CasterId).Count > 0);

    protected override int[] AreaOf(int tile) => SpellArea.Around(Spell, tile, Aim.CasterId);

    /// <summary>The tile at which the spell is aimed by a tap on another one; that tile itself where no other is meant.</summary>
    protected virtual int AimFor(int tile) => CastingArea.Contains(tile) ? tile : AimByVictim.GetValueOrDefault(tile, tile);

    /// <summary>What enemies would lose there, less what friends would, and how many enemies it hits.</summary>
    private (int Damage, int Enemies) GainFrom(int tile)
    {
        var enemies = EnemiesHitFrom([tile]).ToList();
        var losses = SpellModule.ForeseeDamage(Aim.SpellId, [tile], Aim.CasterId);
        return (losses.Sum(loss => enemies.Contains(loss.Key) ? loss.Value : -loss.Value), enemies.Count);
    }
}
