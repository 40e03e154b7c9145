namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>All cards, and how their numbers and categories are shown. The content builder writes it.</summary>
public sealed class CardModuleConfig
{
    public CardDefinition[] CardsDefinition { get; init; } = [];

    public IReadOnlyList<CardStatEntry> CardStatEntries { get; init; } = [];

    public IReadOnlyList<CardEffectDescriptionEntry> CardEffectDescriptionEntries { get; init; } = [];

    /// <summary>For authors: puts the cards in the order of the names by which they know them.</summary>
    public void SortEntries() => Array.Sort(CardsDefinition, static (one, other) => string.CompareOrdinal(one.DebugCardId, other.DebugCardId));
}
