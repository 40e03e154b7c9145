namespace Fennow.Protocol.Backend.Progression;

/// <summary>The name stands in the route that opens a chest.</summary>
public enum EChestType
{
    GAME = 0,
    GEM = 1,
    DAILY = 2,
    CAMPAIGN = 3,
    DAILY_REWARD = 4,
}
