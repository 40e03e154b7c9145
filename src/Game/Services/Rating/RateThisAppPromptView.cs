using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Services.Rating;

/// <summary>The question for a rating, with its two answers.</summary>
public sealed class RateThisAppPromptView : ScreenView
{
    public event Action? YesClicked;

    public event Action? NoClicked;

    public void OnYesButtonClick() => YesClicked?.Invoke();

    public void OnNoButtonClick() => NoClicked?.Invoke();
}
