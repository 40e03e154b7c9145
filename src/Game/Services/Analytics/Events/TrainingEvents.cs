/*
 * Reports how the three training battles go: begun, won, lost, broken off or forfeited. All three
 * classes build their event name through AnalyticTrainingEvent.NameOf, which joins the battle's
 * prefix and an ending. They differ for a step that is no training battle: AnalyticTrainingEvent
 * throws, while the other two pass the null name on to AnalyticEvent.
 */
using Fennow.Game.Core.Lifecycle;

namespace Fennow.Game.Services.Analytics.Events;

/// <summary>One of the three training battles begins or ends; any other step is a mistake of the caller.</summary>
public sealed class AnalyticTrainingEvent(ETutorialMainStep training, AnalyticTrainingEvent.ETrainingSatus status, string heroName)
    : AnalyticEvent(
        NameOf(training, endings[status]) ?? throw new KeyNotFoundException($"{training} is no training battle."), ("HeroPlayed", heroName))
{
    /// <summary>
    /// Static, since it is read while the base constructor's arguments are evaluated. A status
    /// without an entry fails in this lookup, before NameOf is called.
    /// </summary>
    private static readonly IReadOnlyDictionary<ETrainingSatus, string> endings = new Dictionary<ETrainingSatus, string>
    {
        [ETrainingSatus.Start] = "Start",
        [ETrainingSatus.Win] = "Win",
        [ETrainingSatus.Lose] = "Lost",
    };

    /// <summary>
    /// A new member needs an entry in endings as well.
    /// </summary>
    public enum ETrainingSatus
    {
        Start,
        Win,
        Lose,
    }

    /// <summary>
    /// Training_Battle_2 with "Win" gives "Training_02_Win". Null means that the step is no
    /// training battle; the caller decides whether that is an error.
    /// </summary>
    internal static string? NameOf(ETutorialMainStep training, string ending) => training switch
    {
        ETutorialMainStep.Training_Battle_1 => "Training_01_" + ending,
        ETutorialMainStep.Training_Battle_2 => "Training_02_" + ending,
        ETutorialMainStep.Training_Battle_3 => "Training_03_" + ending,
        _ => null,
    };
}

/// <summary>A training battle broke off.</summary>
public sealed class AnalyticTrainingFailToCompleteEvent(
    ETutorialMainStep training, string heroName, AnalyticTrainingFailToCompleteEvent.EFailReason reason)
    : AnalyticEvent(AnalyticTrainingEvent.NameOf(training, "Fail_to_Complete"), ("Reason", reason), ("HeroPlayed", heroName))
{
    /// <summary>
    /// Sent as the value of "Reason"; it has no influence on the event's name.
    /// </summary>
    public enum EFailReason
    {
        Unknown,
        ConnectionLost,
        Canceled,
        Timeout,
    }
}

/// <summary>A training battle ended by forfeit.</summary>
public sealed class AnalyticTrainingForfeitEvent(ETutorialMainStep training) : AnalyticEvent(AnalyticTrainingEvent.NameOf(training, "Forfeit"));
