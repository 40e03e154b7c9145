namespace Fennow.Game.Services.Analytics.Events;

/// <summary>The game is ready, so many seconds after its start.</summary>
public sealed class AnalyticAppLaunchEvent(float duration) : AnalyticEvent("App_Launch", ("duration", duration.ToString("00")));

/// <summary>A screen or a tab was opened; the names begin with "PV_".</summary>
public sealed class AnalyticPageViewEvent(string eventName, IReadOnlyDictionary<string, string>? args = null)
    : AnalyticEvent(eventName, [.. args?.Select(static argument => (argument.Key, (object)argument.Value)) ?? []]);
