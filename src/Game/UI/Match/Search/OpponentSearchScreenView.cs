/*
 * Shows the wait before a match and reports a press of its cancel button through an event.
 * Initialization picks the journey or search background and wording from the battle type, then
 * enters the looking step. After that the caller drives it: ShowStep swaps searching for found
 * objects, while progress and tip texts arrive separately. Tips change in a started task, so that
 * call returns before the new text appears.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Search;

/// <summary>The wait for a match: a search where a person may answer, a journey where the opponent is the game's own.</summary>
public sealed class OpponentSearchScreenView : ScreenView, IOpponentSearchView
{
    private const string Terms = "Screens/OpponentSearch/";
    /// <summary>
    /// Spent twice for each tip change, 0.125 to fade out and 0.125 to fade in.
    /// </summary>
    private const float LerpDuration = 0.125f;

    public event Action? CancelButtonClicked;

    public required SceneObject PvpBackground { get; set; }

    public required SceneObject CampaignBackground { get; set; }

    public required SceneObject SearchingObjects { get; set; }

    public required SceneObject FoundObjects { get; set; }

    public required SceneObject CancelButton { get; set; }

    public required Text ProgressionTxt { get; set; }

    public required Text TipTxt { get; set; }

    public required Text SearchTxt { get; set; }

    public required Text OpponentFoundTxt { get; set; }

    [SoundName]
    public SoundId Music { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId FoundSfx { get; set; } = SoundId.Invalid;

    public void ShowStep(ESearchStep step)
    {
        var isFound = step == ESearchStep.OpponentFound;
        SearchingObjects.SetActive(!isFound);
        FoundObjects.SetActive(isFound);
        // Cancelling is offered in the looking step alone; another step that is not the found one
        // hides the button yet keeps the searching objects.
        CancelButton.SetActive(step == ESearchStep.LookingForGame);
        if (isFound)
        {
            InterfaceSounds.Play(FoundSfx);
        }
    }

    public void UpdateProgression(string progress) => ProgressionTxt.Value = progress;

    public void SetTipText(string tip) => StartTask(ChangeTip(tip));

    public void OnCancelButtonClick() => CancelButtonClicked?.Invoke();

    protected override IEnumerator Initialize_Internal()
    {
        // Read once here, so the battle's type must be set before the screen initializes.
        var isJourney = GamePlayEngine.Battle.Type != EBattleType.Default;
        CampaignBackground.SetActive(isJourney);
        PvpBackground.SetActive(!isJourney);
        SearchTxt.Term = Terms + (isJourney ? "txtTraveling" : "txtSearching");
        OpponentFoundTxt.Term = Terms + (isJourney ? "txtReadyForAction" : "txtOpponentFound");
        ShowStep(ESearchStep.LookingForGame);
        yield return null;
    }

    private IEnumerator ChangeTip(string tip)
    {
        yield return FadeTip(from: 1, to: 0);
        // Swapped while the alpha is 0, so the player doesn't see the text jump.
        TipTxt.Value = tip;
        yield return FadeTip(from: 0, to: 1);
    }

    /// <summary>
    /// Replaces only the alpha and keeps the colour; fading out, a fraction of 0.25 gives 0.75.
    /// </summary>
    private IEnumerator FadeTip(float from, float to) => ScriptedTween.Over(
        Platform.Clock, LerpDuration, fraction => TipTxt.Color = TipTxt.Color with { A = float.Lerp(from, to, fraction) });
}
