using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>The file services.json: what the catalogue of the services holds besides the definitions.</summary>
internal sealed class ServicesSheet
{
    /// <summary>The names of the cards that a new player owns.</summary>
    public IReadOnlyList<string> StartingCollection { get; init; } = [];

    public IReadOnlyList<CampaignStage> CampaignStages { get; init; } = [];

    public Dictionary<string, string> ChestCodes { get; init; } = [];

    public IReadOnlyList<string> GoldPackCodes { get; init; } = [];

    public IReadOnlyList<int> ClanLocations { get; init; } = [];
}

/// <summary>A match of the campaign and its opponent.</summary>
internal sealed class CampaignStage
{
    public required int Stage { get; init; }

    /// <summary>The name of its row in opponents.json.</summary>
    public required string Opponent { get; init; }

    public required MapId Map { get; init; }

    /// <summary>Of the opponent and its cards.</summary>
    public required int Level { get; init; }

    /// <summary>How well the opponent plays, in the points of "victoryScoreToDifficulty".</summary>
    public required int VictoryScore { get; init; }

    /// <summary>Without one, that of the hero's loadout; so is the next.</summary>
    public SkinId DaySkin { get; init; } = SkinId.Invalid;

    public SkinId NightSkin { get; init; } = SkinId.Invalid;
}
