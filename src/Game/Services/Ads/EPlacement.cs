namespace Fennow.Game.Services.Ads;

/// <summary>Where a video is offered, and so what it earns.</summary>
public enum EPlacement
{
    NONE = 0,
    CHEST_TIMER = 1,
    DOUBLE_COINS = 2,
    CAMPAIGN_REWARD = 3,
}
