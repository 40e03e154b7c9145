using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>Celebrates the end of the training, until the player presses anywhere.</summary>
public sealed class TrainingCompletedPromptController : ScreenController<TrainingCompletedPromptView>
{
    /// <summary>The prompt is gone, whatever closed it. Each listener hears it once.</summary>
    public static readonly PerGameEvent<Action> Complete = new();

    /// <summary>It comes right after other screens that the player clicks through.</summary>
    private double timeBeforeClickable = 2;
    private bool isPressed;
    private bool isClosing;

    public override void OnReveal() => HideTopBar();

    protected override void Update_Internal()
    {
        timeBeforeClickable = Math.Max(0, timeBeforeClickable - Platform.Clock.RealFrameTime);
        if (timeBeforeClickable > 0 || isClosing)
        {
            return;
        }

        Screen.ContinueHint.SetActive(true);
        var input = GamePlayEngine.Module<IInputModule>();
        isPressed |= input.AnyInputDown;
        if (isPressed && input.AnyInputUp)
        {
            isClosing = true;
            CloseSelf();
        }
    }

    protected override void OnDestroy_Internal()
    {
        Complete.TakeListeners()?.Invoke();
    }
}

/// <summary>The pupil under a sign.</summary>
public sealed class TrainingCompletedPromptView : ScreenView
{
    public required SceneObject ContinueHint { get; set; }
}
