/*
 * Animates the level bar from what the progression module reports. SetLevelInfo either shows the
 * numbers at once or begins a fill, which Update carries on frame by frame until secondsLeft runs
 * out. While shownLevel lags behind the module's level, the end of a fill switches to the new
 * level and starts a second fill from empty; otherwise Finish settles the bar. Finish is also the
 * only place that calls LevelUp, so a new level is reported after the bar has arrived.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>
/// The player's level and the experience towards the next. A new level fills the old bar to its end, then the new one
/// from empty, and only then is announced.
/// </summary>
public sealed class PlayerInfoProgressBar : Component, IUpdated
{
    private const string IncreasingInTrigger = "LevelProgressBar_Increasing_In";
    private const string IncreasingOutTrigger = "LevelProgressBar_Increasing_Out";

    /// <summary>
    /// The level the bar displays, which stays behind Progression.CurrentLevel until the old bar is
    /// full.
    /// </summary>
    private int shownLevel;
    private bool isLevelChanged;
    private (float From, float To, int FullXp) fill;
    /// <summary>
    /// Time left of the present fill; 0 or less means that the bar is at rest.
    /// </summary>
    private float secondsLeft;

    public required Bar LevelProgressImage { get; set; }

    /// <summary>Lies behind the bar and shows where an upgrade would take it.</summary>
    public required Bar LevelPreviewImage { get; set; }

    public required Text LevelProgressText { get; set; }

    public required Text LevelText { get; set; }

    public required Animator Animator { get; set; }

    /// <summary>Seconds of one fill.</summary>
    public float ProgressTime { get; set; } = 0.5f;

    private static IProgressionModule Progression => GameEngine.Module<IProgressionModule>();

    /// <summary>
    /// No experience left to gain stands for the highest level. It is checked before dividing by
    /// FullXp.
    /// </summary>
    private static bool IsAtHighestLevel => Progression.XPBeforeNextLevel < 1;

    private static int FullXp => Progression.CurrentXP + Progression.XPBeforeNextLevel;

    /// <param name="fromInit">Shows the numbers at once, whatever was gained last.</param>
    public void SetLevelInfo(bool fromInit)
    {
        var previous = (Progression.PreviousLevel, Progression.PreviousXp);
        // A previous level and experience of 0 and 0 count as nothing to compare with, so the bar
        // jumps to its numbers instead of filling.
        var hasGained = !fromInit && previous != (0, 0) && previous != (Progression.CurrentLevel, Progression.CurrentXP);

        // A gain may come while the bar still fills towards a new level.
        isLevelChanged = hasGained && (isLevelChanged || Progression.PreviousLevel != Progression.CurrentLevel);
        if (!hasGained)
        {
            Finish();
            return;
        }

        Animator.SetTrigger(IncreasingInTrigger);
        if (shownLevel != Progression.CurrentLevel)
        {
            // Fills the old level to its end on the old scale: with 80 gained and 20 missing
            // before, the text runs up to 100 / 100.
            BeginFill(1, Progression.PreviousXp + Progression.PreviousXpBeforeLevel);
        }
        else
        {
            FillCurrentLevel();
        }
    }

    public void PreviewLevelXP(int levelXP, int totalXP)
    {
        // Keeps the division below from a zero total; the preview then stays as it was.
        if (totalXP > 0)
        {
            LevelPreviewImage.Value = (float)levelXP / totalXP;
            LevelPreviewImage.Object.SetActive(true);
        }
    }

    public void HidePreviewLevelXP() => LevelPreviewImage.Object.SetActive(false);

    public void Update()
    {
        if (secondsLeft <= 0)
        {
            return;
        }

        secondsLeft -= (float)Platform.Clock.RealFrameTime;
        if (secondsLeft > 0)
        {
            // The time counts down, so the ends are swapped: from 0.2 to 0.6 with 0.125 of 0.5
            // seconds left gives 0.5, shown as 100 / 200 when FullXp is 200.
            var fraction = float.Lerp(fill.To, fill.From, secondsLeft / ProgressTime);
            ShowBar(fraction, (int)(fraction * fill.FullXp), fill.FullXp);
        }
        else if (shownLevel != Progression.CurrentLevel)
        {
            // Empties the bar first, as BeginFill starts from whatever value the bar has.
            SetCurrentLevelInfo(0);
            FillCurrentLevel();
        }
        else
        {
            Finish();
        }
    }

    private void FillCurrentLevel()
    {
        // Nothing to fill: the highest level shows a full bar, and 0 experience an empty one.
        if (IsAtHighestLevel || Progression.CurrentXP == 0)
        {
            Finish();
        }
        else
        {
            BeginFill((float)Progression.CurrentXP / FullXp, FullXp);
        }
    }

    private void BeginFill(float fraction, int fullXp) => (fill, secondsLeft) = ((LevelProgressImage.Value, fraction, fullXp), ProgressTime);

    private void Finish()
    {
        secondsLeft = 0;
        Animator.SetTrigger(IncreasingOutTrigger);
        SetCurrentLevelInfo(Progression.CurrentXP);
        if (isLevelChanged)
        {
            // Reset before the call, so that an update of the bar set off by LevelUp does not
            // report the same level again.
            isLevelChanged = false;
            Progression.LevelUp();
        }
    }

    private void SetCurrentLevelInfo(int xp)
    {
        shownLevel = Progression.CurrentLevel;
        LevelText.Value = $"{shownLevel}";
        if (IsAtHighestLevel)
        {
            LevelProgressImage.Value = 1;
            LevelProgressText.Term = "Screens/PlayerProfilePrompt/txtMaxXp";
        }
        else
        {
            ShowBar((float)xp / FullXp, xp, FullXp);
        }
    }

    private void ShowBar(float fraction, int xp, int fullXp)
    {
        LevelProgressImage.Value = fraction;
        LevelProgressText.Write($"{xp:n0} / {fullXp:n0}");
    }
}
