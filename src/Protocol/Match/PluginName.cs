namespace Fennow.Protocol.Match;

/// <summary>The kinds of rooms, by the rules that run in them.</summary>
public static class PluginName
{
    public const string StandardMatch = "StandardMatch";
    public const string FtueMatch = "FtueMatch";
    public const string TrainingMatch = "TrainingMatch";

    /// <summary>Followed by "_" and the number of the stage.</summary>
    public const string CampaignMatch = "CampaignMatch";
}
