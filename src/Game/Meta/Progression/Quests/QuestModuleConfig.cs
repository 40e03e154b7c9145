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

    public QuestDefinition? GetQuestWithId(string id) => QuestDefinitions.FirstOrDefault(definition => definition.Id == id);
}
