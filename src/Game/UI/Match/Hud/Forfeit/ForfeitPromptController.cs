using System.Collections;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Match.Hud.Forfeit;

/// <param name="Forfeit">Gives the match up.</param>
/// <param name="IsPossible">Whether that can still be done.</param>
/// <param name="ClosesGame">Whether the game closes with it.</param>
public sealed record ForfeitPromptControllerInfo(Action Forfeit, Func<bool> IsPossible, bool ClosesGame = false) : IScreenControllerInfo;

/// <summary>Hands the player's answer to the HUD. It goes by itself when the turn or the match ends.</summary>
public sealed class ForfeitPromptController : ScreenController<ForfeitPromptView>
{
    private ForfeitPromptControllerInfo Question => Info<ForfeitPromptControllerInfo>();

    protected override IEnumerator Initialize_Internal()
    {
        if (Question.ClosesGame)
        {
            Screen.AskToClose();
        }

        Screen.CancelButtonClicked += CloseSelf;
        Screen.ForfeitButtonClicked += () =>
        {
            Question.Forfeit();
            CloseSelf();
        };
        yield break;
    }

    protected override void Update_Internal()
    {
        if (!Question.IsPossible() && UIModule.IsViewRevealed(ScreenType) && !UIModule.IsTransitioning(ScreenType))
        {
            CloseSelf();
        }
    }

    protected override void OnBack() => CloseSelf();
}
