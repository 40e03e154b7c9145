using System.Collections;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tutorial.Prompts;

/// <param name="Confirm">The player wants to play the tutorial.</param>
/// <param name="Cancel">The player wants to skip it.</param>
public sealed record TutorialSkipPromptControllerInfo(Action Confirm, Action Cancel) : IScreenControllerInfo;

/// <summary>Asks whether to play the tutorial or to skip it. Whoever shows it closes it.</summary>
public sealed class TutorialSkipPromptController : ScreenController<TutorialSkipPromptView>
{
    protected override IEnumerator Initialize_Internal()
    {
        if (ControllerInfo is TutorialSkipPromptControllerInfo info)
        {
            Screen.SetCallback(info);
        }

        yield break;
    }
}

/// <summary>The question and its two answers.</summary>
public sealed class TutorialSkipPromptView : ScreenView
{
    public event Action? ConfirmButtonClicked;

    public event Action? SkippedButtonClicked;

    public required Button ConfirmButton { get; set; }

    public required Button SkipButton { get; set; }

    public bool TakesAnswers
    {
        set => ConfirmButton.Interactable = SkipButton.Interactable = value;
    }

    public void SetCallback(TutorialSkipPromptControllerInfo info)
    {
        ConfirmButtonClicked += info.Confirm;
        SkippedButtonClicked += info.Cancel;
    }

    public void OnConfirm() => ConfirmButtonClicked?.Invoke();

    public void OnSkipped() => SkippedButtonClicked?.Invoke();

    protected override void OnDestroy_Internal() => ConfirmButtonClicked = SkippedButtonClicked = null;
}
