using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>Says whose turn it is: by a banner that passes, and by what stands in the place of the end-turn button.</summary>
[WidgetGroup]
public sealed class HudScreenCharacterTurns
{
    public required Animator TurnBanner { get; set; }

    public required Text TurnBannerTxt { get; set; }

    public required Text ForfeitBannerTxt { get; set; }

    public required SceneObject OpponentTurnHeaderMessage { get; set; }

    public required Text OpponentTurnTxt { get; set; }

    public required SceneObject OpponentAwayNote { get; set; }

    public required UButton EndTurnButton { get; set; }

    public required Animator EndTurnButtonGlow { get; set; }

    public required SceneObject ForfeitButton { get; set; }

    public void StartPlayerTurn(bool isTutorialInProgress) => StartTurn(isPlayers: true, mayForfeit: !isTutorialInProgress);

    public void StartOpponentTurn() => StartTurn(isPlayers: false, mayForfeit: false);

    /// <summary>In place of a next turn: otherwise the victory would come out of the blue.</summary>
    public void AnnounceForfeit(bool isGone)
    {
        ForfeitBannerTxt.Term = isGone ? "Screens/HudScreen/txtOpponentGone" : "Screens/PopupPrompt/TitleOpponentForfeit";
        ShowBanner(ForfeitBannerTxt, "PlayerTurn");
    }

    /// <summary>In the opponent's turn it says why nothing happens. In the player's own, a note below the opponent's name says it.</summary>
    public void ShowOpponentAway(bool isAway)
    {
        OpponentAwayNote.SetActive(isAway && !OpponentTurnHeaderMessage.IsActiveSelf);
        var term = isAway ? "Screens/HudScreen/txtOpponentAway" : "Screens/HudScreen/txtOpponentTurn";
        if (OpponentTurnTxt.Term != term)
        {
            OpponentTurnTxt.Term = term;
        }
    }

    public void SetEndTurnButtonGlowActive(bool isActive) => EndTurnButtonGlow.SetBool("glows", isActive);

    private void StartTurn(bool isPlayers, bool mayForfeit)
    {
        EndTurnButtonGlow.Object.SetActive(isPlayers);
        OpponentTurnHeaderMessage.SetActive(!isPlayers);
        ForfeitButton.SetActive(mayForfeit);
        TurnBannerTxt.Term = isPlayers ? "Screens/HudScreen/txtYourTurn" : "Screens/HudScreen/txtOpponentTurn";
        ShowBanner(TurnBannerTxt, isPlayers ? "PlayerTurn" : "OpponentTurn");
    }

    private void ShowBanner(Text shown, string trigger)
    {
        TurnBannerTxt.Object.SetActive(shown == TurnBannerTxt);
        ForfeitBannerTxt.Object.SetActive(shown == ForfeitBannerTxt);
        TurnBanner.SetTrigger(trigger);
    }
}
