using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Catalogue;

/// <summary>A match of the campaign and its opponent.</summary>
public sealed class CatalogueStage
{
    /// <summary>As in <see cref="CampaignStageDto.stageId"/>.</summary>
    public int stage;
    public int hero;
    public string map = "";

    /// <summary>Of the opponent's cards.</summary>
    public int level;

    /// <summary>The hero whose deck and hirelings the opponent plays.</summary>
    public int deckOf;
    public long daySkin;
    public long nightSkin;
    public bool hasEasyBot;
}
