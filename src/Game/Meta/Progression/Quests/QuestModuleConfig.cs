using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>How quests and their rewards are shown.</summary>
public sealed class QuestModuleConfig
{
    public IReadOnlyList<QuestDefinition> QuestDefinitions { get; init; } = [];

    [SpriteName]
    public TextureId SoftCurrencyTextureId { get; init; } = TextureId.Invalid;

    [SpriteName]
    public TextureId HardCurrencyTextureId { get; init; } = TextureId.Invalid;

    /// <summary>For quests to play with a hero, and for any other that names one.</summary>
    public IReadOnlyList<QuestHeroIcon> QuestPlayHeroIcons { get; init; } = [];

    public IReadOnlyList<QuestHeroIcon> QuestWinHeroIcons { get; init; } = [];

    public QuestDefinition? GetQuestWithId(string id) => QuestDefinitions.FirstOrDefault(definition => definition.Id == id);

    public TextureId GetQuestPlayHeroIcon(HeroId heroId) => IconOf(heroId, QuestPlayHeroIcons);

    public TextureId GetQuestWinHeroIcon(HeroId heroId) => IconOf(heroId, QuestWinHeroIcons);

    private static TextureId IconOf(HeroId heroId, IReadOnlyList<QuestHeroIcon> icons) =>
        icons.FirstOrDefault(entry => entry.HeroId == heroId)?.Icon ?? TextureId.Invalid;
}

/// <summary>Stands for a hero in the place of a quest's own icon.</summary>
public sealed record QuestHeroIcon
{
    public required HeroId HeroId { get; init; }

    [SpriteName]
    public required TextureId Icon { get; init; }
}
