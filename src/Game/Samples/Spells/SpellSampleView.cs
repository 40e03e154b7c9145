/*
 * Lets someone pick an act from a list and plays it in a loop on a SpellStage. Show sets up the
 * stage, then the view, and starts Repeat, which runs from then on. The handlers never touch the
 * board: they change the choice or the stage's settings and raise a flag, and Repeat takes that up
 * on its next round.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.Samples.Matches;

namespace Fennow.Game.Samples.Spells;

/// <summary>Every card, ability, attack, status and trap to choose from. The chosen one plays again and again.</summary>
public sealed class SpellSampleView : Component
{
    private const float SecondsBefore = 0.3f, SecondsAfter = 2;

    private Act[] listed = [];
    /// <summary>
    /// An index into the listed acts, so both must change together, as in OnKind.
    /// </summary>
    private int chosen;
    private bool hasChanged;

    public required Text Title { get; set; }

    public required SceneObject Choices { get; set; }

    public required Template ChoiceTemplate { get; set; }

    private SpellStage Stage
    {
        get => field ?? throw new InvalidOperationException($"The view is opened by {nameof(Show)}.");
        set;
    }

    public static IEnumerator Show(Platform platform)
    {
        var stage = new SpellStage(platform, LocalMatch.OnShippedContent(LocalMatch.First));
        // Fills the stage's acts, which OnKind reads below.
        yield return stage.Initialize();
        var view = platform.Assets.Get<Template>("board/sample/SpellScreen").Instantiate<SpellSampleView>(platform);
        view.Stage = stage;
        view.OnKind(EActKind.Card);
        yield return stage.Prepare(view.listed[0]);
        view.StartTask(view.Repeat());
    }

    public void OnKind(EActKind kind)
    {
        // Each kind needs at least one act, because Choose(0) at the end reads the first.
        listed = [.. Stage.Acts.Where(act => act.Kind == kind)];
        Choices.Children.ToList().ForEach(static choice => choice.Destroy());
        foreach (var (index, act) in listed.Index())
        {
            var choice = ChoiceTemplate.Instantiate<Toggle>(Platform, Choices);
            choice.Object.GetInChildren<Text>()?.Value = act.Name;
            choice.Set(index == 0, tells: false);
            // A toggle going off chooses the current act again, so the order of the two events
            // does not matter. Going from 2 to 5, "off" then "on" gives 2, 5, and "on" then "off"
            // gives 5, 5.
            choice.Changed += isOn => Choose(isOn ? index : chosen);
        }

        Choices.GetInParents<ScrollView>()?.NormalizedPosition = Vector2.UnitY;
        Choose(0);
    }

    public void OnDayNight() => (Stage.IsNight, hasChanged) = (!Stage.IsNight, true);

    public void OnOtherSide() => (Stage.IsOpponents, hasChanged) = (!Stage.IsOpponents, true);

    private void Choose(int index) => (chosen, Title.Value, hasChanged) = (index, listed[index].Name, true);

    private IEnumerator Repeat()
    {
        while (true)
        {
            var act = listed[chosen];
            // Lowered before the board is prepared, so that a change made meanwhile is kept: the
            // pause then ends at once and the outdated act is not played.
            hasChanged = false;
            yield return Stage.Prepare(act);
            yield return Pause(SecondsBefore);
            if (!hasChanged)
            {
                // Runs to its end even after a change; only the pause that follows is cut.
                yield return Stage.Play(act);
                yield return Pause(SecondsAfter);
            }
        }
    }

    /// <summary>A new choice cuts it short.</summary>
    private IEnumerator Pause(double seconds)
    {
        // Counts down by frame time: 2 seconds at 0.5 a frame take four frames.
        for (; seconds > 0 && !hasChanged; seconds -= Platform.Clock.FrameTime)
        {
            yield return null;
        }
    }
}
