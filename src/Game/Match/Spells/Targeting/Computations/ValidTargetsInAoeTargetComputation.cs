using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces in the spell's area around the aimed tile.</summary>
internal sealed class ValidTargetsInAoeTargetComputation : AreaTargetComputation
{
    protected override int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId) =>
        SpellArea.Around(spell, aimedTile, casterId);
}
