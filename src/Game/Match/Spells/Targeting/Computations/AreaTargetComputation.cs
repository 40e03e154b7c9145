using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>Each aimed tile has an area, and every valid piece in it is a target of that tile.</summary>
internal abstract class AreaTargetComputation : BaseTargetComputation
{
    protected sealed override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        from tile in targetTiles
        from id in GetAvailableTargetsInArea(spell.Validation, AreaOf(spell, tile, casterId), casterId)
        select new SpellTarget(tile, id);

    protected abstract int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId);
}
