namespace Fennow.Protocol.Backend.Progression;

/// <summary>Pushed when a video has earned gold for a stage that was won again.</summary>
public sealed class GiveCampaignReplayRewardResponse
{
    /// <summary>The gold earned: the client adds it to what it holds.</summary>
    public int newSoftCurrency;
}
