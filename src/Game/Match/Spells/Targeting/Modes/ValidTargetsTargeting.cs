/*
 * Narrows the casting area to the tiles of the targets that GetSpellTargets finds within reach;
 * the spell then covers the aimed tile alone.
 */
namespace Fennow.Game.Match.Spells.Targeting.Modes;

/// <summary>Aims at a single piece.</summary>
public sealed class ValidTargetsTargeting(Aim aim) : DefaultTargeting(aim)
{
    protected override int[] FindCastingArea(int[] inReach) =>
        [.. SpellModule.GetSpellTargets(Aim.SpellId, inReach, Aim.CasterId).Select(static target => target.TileTargeted)];

    protected override int[] AreaOf(int tile) => [tile];
}
