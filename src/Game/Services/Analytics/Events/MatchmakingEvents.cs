namespace Fennow.Game.Services.Analytics.Events;

/// <summary>The search for an opponent begins.</summary>
public sealed class AnalyticMatchmakingStartEvent(int tier) : AnalyticEvent("Game_Matchmaking_Start", ("Tier", tier));

/// <summary>An opponent was found after so many milliseconds.</summary>
public sealed class AnalyticMatchmakingSuccessEvent(int tier, long time)
    : AnalyticEvent("Game_Matchmaking_Success", ("Tier", tier), ("Time", time));

/// <summary>The search ended without an opponent after so many milliseconds.</summary>
public sealed class AnalyticMatchmakingFailEvent(int tier, long time, AnalyticMatchmakingFailEvent.EFailReason reason)
    : AnalyticEvent("Game_Matchmaking_Fail", ("Tier", tier), ("Time", time), ("Reason", reason))
{
    public enum EFailReason
    {
        Unknown,
        CannnotReachMaster,
        Canceled,
        Timeout,
    }
}
