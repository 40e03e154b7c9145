using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Quests;

/// <summary>The words and the icon of one kind of quest.</summary>
public sealed class QuestDefinition
{
    /// <summary>The kind's name at the services, such as "WIN_HERO".</summary>
    public required string Id { get; init; }

    [Term]
    public required string TitleLoc { get; init; }

    [Term]
    public required string DescriptionLoc { get; init; }

    /// <summary>The placeholders of the description: first that of the goal, then that of what the quest is about.</summary>
    public IReadOnlyList<string> DynamicParams { get; init; } = [];

    [SpriteName]
    public TextureId Icon { get; init; } = TextureId.Invalid;

    public string GetDescription(Texts texts, IEnumerable<string> parameters) =>
        DynamicParams.Zip(parameters).Aggregate(texts[DescriptionLoc], static (text, pair) => text.Replace(pair.First, pair.Second, StringComparison.Ordinal));
}
