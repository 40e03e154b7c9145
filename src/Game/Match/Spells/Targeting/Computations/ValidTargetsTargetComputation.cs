using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Targeting.Computations;

/// <summary>The pieces on the aimed tile itself.</summary>
internal sealed class ValidTargetsTargetComputation : AreaTargetComputation
{
    protected override int[] AreaOf(SpellDefinition spell, int aimedTile, EntityId casterId) => [aimedTile];
}
