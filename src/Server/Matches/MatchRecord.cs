using System.Globalization;

namespace Fennow.Server.Matches;

/// <summary>What a player's matches have left behind.</summary>
public sealed class MatchRecord
{
    public int Tier { get; set; } = 1;

    public int Trophies { get; set; }

    /// <summary>Of ranked matches that were played to their end: the bot is chosen by it.</summary>
    public int WinStreak { get; set; }

    public int Wins { get; set; }

    public int Losses { get; set; }

    /// <summary>Matches played, by the hero's number.</summary>
    public Dictionary<string, int> ByHero { get; set; } = [];

    /// <summary>The content's opponents whom the player has met in ranked matches, the last one at the end.</summary>
    public List<string> Opponents { get; set; } = [];

    /// <summary>The furthest stage of the campaign that the player may play.</summary>
    public int CampaignStage { get; set; }

    public bool HasFinishedCampaign { get; set; }

    /// <summary>When the last stage gave its chest, in days since 1970.</summary>
    public long LastStageChestDay { get; set; }

    /// <summary>Gold that a video after the last match adds.</summary>
    public int GoldForVideo { get; set; }

    /// <summary>The last match was a stage won again: a video earns gold for it.</summary>
    public bool HasReplayVideo { get; set; }

    /// <summary>Takes a match into account, whatever its kind.</summary>
    /// <param name="rankedBot">Whom of the content's opponents the player has met in a ranked match, if any.</param>
    public void Remember(int hero, string? rankedBot, bool isWinner)
    {
        var key = hero.ToString(CultureInfo.InvariantCulture);
        ByHero[key] = ByHero.GetValueOrDefault(key) + 1;
        if (rankedBot is not null)
        {
            Opponents.Remove(rankedBot);
            Opponents.Add(rankedBot);
        }

        Wins += isWinner ? 1 : 0;
        Losses += isWinner ? 0 : 1;

        // What a video would have added belongs to the match before.
        GoldForVideo = 0;
        HasReplayVideo = false;
    }
}
