using System.Globalization;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Progression;

namespace Fennow.Game.Services.Analytics;

/// <summary>
/// A fact for the reports: build it where it happens, hand it to <see cref="IAnalyticsModule.TrackEvent"/> and drop it.
/// Names and keys are the reports' vocabulary and stay as they are. Nothing that a player typed belongs in one.
/// </summary>
/// <param name="name">Nothing for a fact that is not reported.</param>
public abstract class AnalyticEvent(string? name, params (string Key, object Value)[] arguments)
{
    protected static (string, object) Tier => ("Tier", GameEngine.Module<IAccountModule>().CurrentTier);

    protected static (string, object) UserLevel => ("User_Level", CurrentLevel);

    protected static int CurrentLevel => GameEngine.Module<IProgressionModule>().CurrentLevel;

    public Dictionary<string, string> Arguments() => arguments.ToDictionary(
        static argument => argument.Key, static argument => Convert.ToString(argument.Value, CultureInfo.InvariantCulture) ?? "");

    /// <summary>One name, or none.</summary>
    public string[] GetEventNames() => name is null ? [] : [name];
}
