using Fennow.Engine.Localisation;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>An ability that a hero can learn.</summary>
public sealed class AbilityDefinition
{
    [Term]
    public string AbilityName { get; init; } = "";

    [Term]
    public string AbilityDesc { get; init; } = "";

    public ESpellActivationType ActivationType { get; init; }

    public EClockCycle ClockCycle { get; init; }

    public EntityDefinitionId HeroId { get; init; } = EntityDefinitionId.Invalid;

    public TextureId MainTexture { get; init; } = TextureId.Invalid;

    /// <summary>Its number among the abilities of its hero, also for the backend.</summary>
    public int Order { get; init; }

    public SpellId ActiveAbilitySpell { get; init; } = SpellId.Invalid;

    public IReadOnlyList<BaseAbilityEffectData> AbilityEffects { get; init; } = [];

    /// <summary>Whether players can choose it.</summary>
    public bool IsAvailable { get; init; }

    public override string ToString() =>
        $"{AbilityName} {ActiveAbilitySpell} {ActivationType} on hero {HeroId} isAvailable {IsAvailable}\n\tabilityEffects:\n{string.Join(", ", AbilityEffects)}";
}
