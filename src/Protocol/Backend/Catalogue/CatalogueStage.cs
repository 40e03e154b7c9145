using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Catalogue;

/// <summary>A match of the campaign and its opponent.</summary>
public sealed class CatalogueStage
{
    /// <summary>As in <see cref="CampaignStageDto.stageId"/>.</summary>
    public int stage;
    public CatalogueOpponent opponent = new();
    public string map = "";

    /// <summary>Of the opponent and its cards.</summary>
    public int level;

    /// <summary>By which the game chooses how well the opponent plays. In ranked matches it grows with the player's wins in a row.</summary>
    public int victoryScore;
    public long daySkin;
    public long nightSkin;
}
