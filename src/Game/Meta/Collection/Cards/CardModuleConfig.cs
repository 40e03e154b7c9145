namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>All cards, and how their numbers and categories are shown. The content builder writes it.</summary>
public sealed class CardModuleConfig
{
    public IReadOnlyList<CardDefinition> CardsDefinition { get; init; } = [];

    public IReadOnlyList<CardStatEntry> CardStatEntries { get; init; } = [];

    public IReadOnlyList<CardEffectDescriptionEntry> CardEffectDescriptionEntries { get; init; } = [];
}
