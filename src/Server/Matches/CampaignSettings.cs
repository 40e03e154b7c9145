namespace Fennow.Server.Matches;

public sealed class CampaignSettings
{
    /// <summary>The kinds of chest that the stages of a chapter give, in order.</summary>
    public string[] chests = [];

    /// <summary>By stage, the hero that winning it brings.</summary>
    public Dictionary<string, int> heroes = [];
}
