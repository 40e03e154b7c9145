using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The aimed tiles themselves, as far as the spell may be aimed at them.</summary>
internal sealed class ValidTilesTargetComputation : BaseTargetComputation
{
    protected override IEnumerable<SpellTarget> ComputeSpellTargets(SpellDefinition spell, int[] targetTiles, EntityId casterId) =>
        targetTiles.Where(tile => spell.TileValidation.IsValid(tile, casterId)).Select(tile => new SpellTarget(tile));
}
