using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Match;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>A place in the hand. The card in it rises when it is chosen, dissolves when it is played, and makes room for the next.</summary>
public sealed class HudScreenSpellCard : HudButton
{
    private static readonly SoundId appearSound = new("hud_Feedback_CardAppear");
    private static readonly SoundId usedSound = new("hud_Feedback_CardUsed");
    private static readonly SoundId lockSound = new("spell_Amnesia_In");
    private static readonly SoundId unlockSound = new("spell_Amnesia_Out");

    private CardVisualData? data;
    private CardVisualData? shown;
    private bool isLocked;
    private bool isEmpty = true;
    private bool isTransitioning;

    /// <summary>Whether the card that is on its way in will be heard; nothing while none is.</summary>
    private bool? dealsAloud;

    public required CardWidget Card { get; set; }

    public required SceneObject Padlock { get; set; }

    /// <summary>Seconds in which a played card dissolves.</summary>
    public float CardDestoryDuration { get; set; }

    /// <summary>Brings in the card that <see cref="UpdateCardState"/> describes next, once a played one has gone.</summary>
    public void Deal(bool isAudible) => (isEmpty, dealsAloud) = (true, isAudible);

    /// <param name="isLockedByTurn">It wears a padlock then.</param>
    public void UpdateCardState(CardVisualData card, bool isLockedByTurn)
    {
        data = card;
        if (!isEmpty && isLockedByTurn != isLocked)
        {
            InterfaceSounds.Play(isLockedByTurn ? lockSound : unlockSound);
        }

        isLocked = isLockedByTurn;
        ShowCard();
    }

    /// <summary>The place stays empty until <see cref="Deal"/>.</summary>
    public void AnimationCardDestroy()
    {
        (isEmpty, isTransitioning) = (true, true);
        Motion.SetTrigger("used");
        InterfaceSounds.Play(usedSound);

        // A task of the match: the tutorial may hide the hand meanwhile.
        GamePlayEngine.CoroutineRunner(Dissolve());

        IEnumerator Dissolve()
        {
            yield return new WaitForSeconds(CardDestoryDuration, IsRealTime: true);
            isTransitioning = false;
            ShowCard();
        }
    }

    private void ShowCard()
    {
        if (!Exists || isTransitioning || data is null)
        {
            return;
        }

        if (dealsAloud is { } isAudible)
        {
            (isEmpty, dealsAloud) = (false, null);
            Motion.SetTrigger("appear");
            InterfaceSounds.Play(isAudible ? appearSound : SoundId.Invalid);
        }

        if (!isEmpty)
        {
            Padlock.SetActive(isLocked);
            if (data != shown)
            {
                Card.Show(shown = data);
            }
        }
    }
}
