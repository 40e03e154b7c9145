using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces in a beam or a cone: the spell's area starts at the caster and points to the aimed tile.</summary>
internal sealed class ValidTargetsInOrientedAoeFromOriginTargetComputation : AreaTargetComputation
{
    protected override int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        SpellArea.AheadOfCaster(spell, aimedTile, casterId);
}
