using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces in the spell's area around the aimed tile, turned away from the caster.</summary>
internal sealed class ValidTargetsInOrientedAoeTargetComputation : AreaTargetComputation
{
    protected override int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        SpellArea.AwayFromCaster(spell, aimedTile, casterId);
}
