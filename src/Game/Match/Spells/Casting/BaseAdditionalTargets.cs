using Fennow.Game.Match.Spells.Targeting;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Casting;

/// <summary>Finds the further waves of one cast. This class itself finds none.</summary>
internal class BaseAdditionalTargets
{
    /// <summary>A new one for each cast: it remembers who has been hit.</summary>
    public static BaseAdditionalTargets For(SpellDefinition spell, EntityId casterId, IReadOnlyList<SpellTarget> firstWave) => spell.AdditionalTargets switch
    {
        EAdditionalTargets.Chain => new ChainAdditionalTargets(spell, casterId, firstWave),
        EAdditionalTargets.Ricochet_1 => new RicochetAdditionalTargets(spell, casterId, firstWave),
        _ => new BaseAdditionalTargets(),
    };

    /// <summary>The wave after this one; an empty one ends the cast.</summary>
    public virtual List<SpellTarget> ComputeSpellTargets(IReadOnlyList<SpellTarget> currentTargets) => [];
}
