using System.Collections;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Dialogs;

/// <summary>A step whose text stays until its time is up or the player presses anything.</summary>
public abstract class TimedTextTutorialStep : BaseTutorialStep
{
    [Term]
    public required string Description { get; init; }

    /// <summary>Whether a press dismisses it.</summary>
    public bool AllowSkip { get; init; } = true;

    /// <summary>Whether it goes by itself after <see cref="DisplayTime"/> seconds.</summary>
    public bool TimedDisplay { get; init; }

    public float DisplayTime { get; init; }

    /// <summary>Seconds in which it stays whatever the player does, such as still hold the press that dismissed the text before.</summary>
    public float MinDisplayTime { get; init; }

    protected IEnumerator UntilRead(params EScreen[] prompts)
    {
        yield return AfterTransitionsOf(prompts);
        for (var shown = 0d; !MayGo(shown); shown += GameEngine.Platform.Clock.RealFrameTime)
        {
            yield return null;
        }
    }

    private bool MayGo(double shown) => shown >= MinDisplayTime && ((TimedDisplay && shown >= DisplayTime) || (AllowSkip && InputModule.AnyInput));
}
