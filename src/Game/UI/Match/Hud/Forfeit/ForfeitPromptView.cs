/*
 * Passes the clicks on its two buttons on as events and decides nothing itself; the subscriber
 * acts on them. AskToClose swaps the wording for the case in which the game closes too.
 */
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Match.Hud.Forfeit;

/// <summary>Asks whether the player really means to give up, and perhaps to close the game.</summary>
public sealed class ForfeitPromptView : ScreenView
{
    public event Action? ForfeitButtonClicked;

    public event Action? CancelButtonClicked;

    public required Text TitleTxt { get; set; }

    public required Text MessageTxt { get; set; }

    public required Button ForfeitButton { get; set; }

    public void AskToClose()
    {
        TitleTxt.Term = "Screens/ForfeitPrompt/closingTitle";
        MessageTxt.Term = "Screens/ForfeitPrompt/closingMessage";
        // A button without a label is skipped; title and message change all the same.
        ForfeitButton.Label?.Term = "Screens/ForfeitPrompt/close";
    }

    public void OnForfeitButtonClick() => ForfeitButtonClicked?.Invoke();

    public void OnCancelButtonClick() => CancelButtonClicked?.Invoke();
}
