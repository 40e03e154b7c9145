/*
 * Draws the state that the controller has worked out; nothing is decided here. Show sets every
 * part at each call, so nothing remains of the state before.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.Meta.Social.Clans.Board;

/// <summary>The clan chest and the way to it: <c>screens/clans/Objective</c>.</summary>
public sealed class ClanObjective : Component
{
    public required Text CaptionText { get; set; }

    public required Bar ProgressFill { get; set; }

    public required Text ProgressText { get; set; }

    public required ClanCountdown Countdown { get; set; }

    public required SceneObject ChestButton { get; set; }

    public required SceneObject ChestGlow { get; set; }

    public EWeeklyObjectiveState State { get; private set; }

    /// <param name="until">When that state ends by itself. A chest waits for ever.</param>
    public void Show(EWeeklyObjectiveState state, int trophies, int goal, DateTimeOffset until)
    {
        State = state;
        var hasChest = state == EWeeklyObjectiveState.Chest;
        ChestButton.SetActive(hasChest);
        ChestGlow.SetActive(hasChest);
        CaptionText.Object.SetActive(!hasChest);
        CaptionText.Term = state switch
        {
            EWeeklyObjectiveState.Locked => "Screens/ClanMessageBoardScreen/objectiveLocked",
            EWeeklyObjectiveState.Completed => "Screens/ClanMessageBoardScreen/objectiveCompleted",
            _ => "Screens/ClanMessageBoardScreen/objective",
        };
        // The default date lies in the distant past, so ClanCountdown hides itself for a chest.
        Countdown.Until(hasChest ? default : until);
        ProgressFill.Object.SetActive(state == EWeeklyObjectiveState.InProgress);
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
        // Math.Max avoids dividing by a goal of zero.
        ProgressFill.Value = (float)trophies / Math.Max(goal, 1);
        ProgressText.Write($"{trophies:n0}/{goal:n0}");
    }
}
