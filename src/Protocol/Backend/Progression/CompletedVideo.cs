namespace Fennow.Protocol.Backend.Progression;

/// <summary>Tells that the player has watched a video for a reward, which then comes as a push.</summary>
public sealed class CompletedVideo
{
    public const string ChestTimer = "Chest_Timer";
    public const string DoubleCoins = "Double_Coins";
    public const string CampaignReward = "Campaign_Reward";

    /// <summary>The reward that was offered, one of the above.</summary>
    public string placement = "";
}
