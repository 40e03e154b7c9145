namespace Fennow.Server.Matches;

/// <summary>What a player's matches have left behind.</summary>
public sealed class MatchRecord
{
    public int Tier { get; set; } = 1;

    public int Trophies { get; set; }

    public int WinStreak { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    /// <summary>Matches played, by the hero's number.</summary>
    public Dictionary<string, int> ByHero { get; set; } = [];

    /// <summary>The furthest stage of the campaign that the player may play.</summary>
    public int CampaignStage { get; set; }

    /// <summary>When the last stage gave its chest, in days since 1970.</summary>
    public long LastStageChestDay { get; set; }

    /// <summary>Gold that a video after the last match adds.</summary>
    public int GoldForVideo { get; set; }

    /// <summary>The last match was a stage won again: a video earns gold for it.</summary>
    public bool HasReplayVideo { get; set; }
}
