using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>Reads the aimed tiles as pairs: the tile of a piece, then where it is to go.</summary>
internal sealed class ShoveTargetComputation : BaseTargetComputation
{
    protected override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        from pair in targetTiles.Chunk(2)
        where pair.Length == 2
        from id in GetAvailableTargetsInArea(spell.Validation, [pair[0]], casterId).Take(1)
        select new SpellTarget(pair[1], id);
}
