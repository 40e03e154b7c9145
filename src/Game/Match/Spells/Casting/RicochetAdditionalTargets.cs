using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>A chain that jumps to the first valid piece only, and ends when two have been hit.</summary>
internal sealed class RicochetAdditionalTargets(SpellDefinition spell, EntityId casterId, IReadOnlyList<SpellTarget> firstWave)
    : ChainAdditionalTargets(spell, casterId, firstWave)
{
    private const int CasterAndTwoTargets = 3;

    protected override int JumpsFromNextTarget => PreviousTargets.Count == CasterAndTwoTargets ? 0 : 1;
}
