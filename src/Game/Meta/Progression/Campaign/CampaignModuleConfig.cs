using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.Campaign;

/// <summary>The maps and the story of the campaign. Its stages are the services' to tell.</summary>
public sealed class CampaignModuleConfig
{
    /// <summary>The chapters in their order, and then one that is never played and tells the ending.</summary>
    public required IReadOnlyList<ChapterDefinition> ChapterDefinitions { get; init; }
}

/// <summary>A chapter's map, and the story that leads into it.</summary>
public sealed class ChapterDefinition
{
    [Term]
    public required string TitleId { get; init; }

    public int NumberOfStages { get; init; } = 10;

    /// <summary>A template with a <see cref="Map.CampaignMap"/>.</summary>
    public required AssetPath MapAsset { get; init; }

    /// <summary>Stands still behind the map, and behind the story.</summary>
    [SpriteName]
    public required TextureId Sky { get; init; }

    /// <summary>What the map is painted on, from left to right. The story is told before it, too.</summary>
    [SpriteName]
    public required IReadOnlyList<TextureId> Land { get; init; }

    /// <summary>What of the land an upright frame shows behind the story: 0 is the left end, 1 the right one.</summary>
    public float StoryAt { get; init; } = 0.5f;

    public required IReadOnlyList<DialogueEntry> Dialogues { get; init; }

    /// <summary>What the opponents call themselves, one for each stage.</summary>
    [Term]
    public IReadOnlyList<string> Opponents { get; init; } = [];
}

/// <summary>One line of the story.</summary>
public sealed class DialogueEntry
{
    [SpriteName]
    public required TextureId HeroTextureId { get; init; }

    /// <summary>The speaker's name.</summary>
    [Term]
    public required string NameId { get; init; }

    public EDialogueImageSide DialogueSide { get; init; }

    [Term]
    public required string DialogueId { get; init; }
}

/// <summary>Where a speaker stands.</summary>
public enum EDialogueImageSide
{
    Left = 0,
    Right = 1,
}
