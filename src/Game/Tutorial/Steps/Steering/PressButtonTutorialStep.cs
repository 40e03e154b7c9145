/*
 * Waits until the screen can be pressed, finds the button's anchor and lays a modal focus over it,
 * with a hint if one is asked for. It then waits for the press, or for other input where that is
 * allowed, and closes focus and hint unless a later step is to do so. AnchorGetMethod and
 * ButtonTag together choose the anchor: MarkedOn names the screen whose template holds it, and
 * FindAnchor asks the live view or controller for the others. Without an anchor the step is
 * skipped with a warning, except for a finished quest, where SpeakOnly shows a hint alone.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding.CardLists;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression.Campaign.Map;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Game.Meta.Social.Clans.Joining;
using Fennow.Game.Meta.Social.Clans.Requests;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Services.Analytics.Events.AnalyticTutorialEvent;
using static Fennow.Game.Tutorial.Steps.TutorialScreens;

namespace Fennow.Game.Tutorial.Steps.Steering;

/// <summary>Lets the player press one button and nothing else, and waits for that.</summary>
public sealed class PressButtonTutorialStep : BaseTutorialStep
{
    public enum EAnchorGetMethod
    {
        /// <summary>
        /// Looks ButtonTag up on Screen; it is the default, being zero.
        /// </summary>
        UiTutorialAnchor = 0,

        /// <summary>The first card of the deck that can be upgraded.</summary>
        SpellReadyToLevelUp = 1,
        /// <summary>
        /// Takes the two nodes, the battle button and the back button; with another tag GetAnchor
        /// logs an error and the step is skipped.
        /// </summary>
        CampaignMap = 2,
        Clans = 3,

        /// <summary>The first quest whose reward can be claimed. Without one, a hint that forces nothing speaks beside the marked place.</summary>
        FinishedQuest = 4,
    }

    public EAnchorGetMethod AnchorGetMethod { get; init; }

    /// <summary>The step waits until it is revealed.</summary>
    public required EScreen Screen { get; init; }

    /// <summary>
    /// Has no part in finding an upgradable card or a finished quest; for the quest it only places
    /// the hint that is shown when there is none.
    /// </summary>
    public ETutorialUiAnchor ButtonTag { get; init; }

    public EPressType PressType { get; init; }

    /// <summary>Whether a press anywhere else gets through, and ends the step too.</summary>
    public bool AllowOtherInput { get; init; }

    /// <summary>Ends the step at once, and leaves arrow and hint for a later one to close.</summary>
    public bool LeaveVisible { get; init; }

    public ENarrativePromptDirection ArrowDirection { get; init; }

    /// <summary>Of its tip from the button's middle, in fractions of the button's size.</summary>
    public Vector2 ArrowOffsets { get; init; } = new(0, 0.5f);

    public bool DisplayHint { get; init; }

    /// <summary>The hint prompt or the instructions; no other screen shows anything.</summary>
    public EScreen HintScreen { get; init; } = EScreen.HintPrompt;

    /// <summary>
    /// Matters only when HintScreen is the instructions prompt.
    /// </summary>
    public EInstructionStep RodezuzuInstruction { get; init; }

    /// <summary>
    /// Reaches the hint prompt only; the instructions get HintTxt without a title.
    /// </summary>
    [Term]
    public string Title { get; init; } = "";

    [Term]
    public string HintTxt { get; init; } = "";

    public EHintSide HintSide { get; init; }

    /// <summary>For a hint that has room beside its target in a wide frame only.</summary>
    public EHintSide? WideHintSide { get; init; }

    /// <summary>
    /// Places the hint, while ArrowOffsets places the arrow, so the two can be moved apart on the
    /// same anchor.
    /// </summary>
    public Vector2 HintOffset { get; init; }

    public bool ShowTapToActivate { get; init; }

    /// <summary>The screen whose template marks the button; none for a button that is made while the game runs.</summary>
    public EScreen? MarkedOn => (AnchorGetMethod, ButtonTag) switch
    {
        (EAnchorGetMethod.SpellReadyToLevelUp, _) => null,
        (EAnchorGetMethod.CampaignMap, ETutorialUiAnchor.Campaign_Battle) => EScreen.CampaignStageInfoPrompt,
        (EAnchorGetMethod.CampaignMap, ETutorialUiAnchor.Campaign_Node_1 or ETutorialUiAnchor.Campaign_Node_2) => null,
        (EAnchorGetMethod.CampaignMap, _) => EScreen.CampaignMapViewScreen,
        (EAnchorGetMethod.Clans, ETutorialUiAnchor.Clan_Join or ETutorialUiAnchor.Clan_CardSelect) => null,
        _ => Screen,
    };

    /// <summary>
    /// WideHintSide counts only in a wide frame and only when set; in the other cases HintSide
    /// holds.
    /// </summary>
    private EHintSide Side => GameEngine.Platform.Screen.IsWide ? WideHintSide ?? HintSide : HintSide;

    private bool HasHint => DisplayHint && HintScreen is (EScreen.HintPrompt or EScreen.RodezuzuInstructionsPrompt);

    /// <summary>The place of the first such card in the current deck, or -1.</summary>
    internal static int IndexOfUpgradableCard() =>
        Array.FindIndex(GameEngine.Module<IPresetModule>().CurrentDeck.CardIds, GameEngine.Module<ICardModule>().CanUpdate);

    protected override IEnumerator PlayStep_internal()
    {
        // Tested before waiting so that the log speaks of a blocked screen only when there is
        // something to wait for.
        if (!CanPress())
        {
            Log.Info($"{Screen} blocked, waiting...");
            yield return Until(CanPress);
        }

        Log.Info($"{Screen} ...appeared, continuing");
        // Looked up only after the wait, because ViewOf throws for a screen that is not loaded.
        if (GetAnchor() is not { } anchor)
        {
            if (AnchorGetMethod == EAnchorGetMethod.FinishedQuest)
            {
                yield return SpeakOnly();
                yield break;
            }

            Log.Warning($"{AnchorGetMethod} {Screen} {ButtonTag} anchor returned NULL, skipping step!");
            yield break;
        }

        // Set by the focus modal's callback and polled by the wait further down.
        var isClickDone = false;
        // With a hint to come, PointsLater is true and the arrow waits for the call of Point
        // below. Without one it is false, and Point is not called here.
        var focus = new TutorialButtonFocusModalControllerInfo(
            anchor, anchor.Object.GetInChildren<UButton>(), () => isClickDone = true, ArrowOffsets, ArrowDirection, PressType,
            new HintPromptHudTargetPositioner(anchor, ArrowOffsets), PointsLater: HasHint);
        yield return Show(EScreen.TutorialButtonFocusModal, focus, EViewLayer.Modal);
        if (HasHint)
        {
            yield return HintScreen == EScreen.HintPrompt
                ? ShowHint(Side, Title, HintTxt, new HintPromptHudTargetPositioner(anchor, HintOffset), ShowTapToActivate)
                : Show(HintScreen, new RodezuzuInstructionsPromptControllerInfo(RodezuzuInstruction, Translate(HintTxt)));

            // Not before its words, however long they take to load.
            ViewOf<TutorialButtonFocusModalView>(EScreen.TutorialButtonFocusModal).Point();
        }

        // Two things hold back other presses, the blocker inside the focus modal and the separate
        // blocker prompt. Both have to go, or input elsewhere would not get through.
        if (AllowOtherInput)
        {
            Log.Info("PressButtonTutorialStep.TurnOffBlocker()");
            TutorialAnchors.Of(EScreen.TutorialButtonFocusModal, ETutorialUiAnchor.Blocker).Object.SetActive(false);
            yield return Close(EScreen.TutorialBlockerPrompt);
        }

        Log.Info($"Waiting for a press of {ButtonTag} on {Screen}{(AllowOtherInput ? ", or of anything else" : "")}...");
        // With LeaveVisible the condition holds at the first check, so the step goes on without
        // waiting a frame.
        yield return Until(() => isClickDone || LeaveVisible || (AllowOtherInput && InputModule.AnyInputUp));
        Log.Info(isClickDone ? "...clickDone" : LeaveVisible ? "...left to a later step" : "...GOT INPUT");
        if (PressType == EPressType.LongPress)
        {
            Track(ETutorialStepAnalytic.TutorialTapAndHoldSpell);
        }

        if (!LeaveVisible)
        {
            // HintScreen is closed only if this step showed it; the blocker prompt lifted for
            // AllowOtherInput is not put back.
            yield return HasHint ? Close(EScreen.TutorialButtonFocusModal, HintScreen) : Close(EScreen.TutorialButtonFocusModal);
        }
    }

    /// <summary>
    /// For the HUD being revealed is not enough: the player must also be asked for an action.
    /// </summary>
    private bool CanPress() => Screens.IsViewRevealed(Screen) && (Screen != EScreen.HudScreen || IsPlayerAsked);

    /// <summary>
    /// There is no button to focus on here, so the blocker is lifted once the hint stands, and any
    /// input ends it.
    /// </summary>
    private IEnumerator SpeakOnly()
    {
        yield return ShowHint(Side, Title, HintTxt, new HintPromptHudTargetPositioner(TutorialAnchors.Find(Screen, ButtonTag), HintOffset), ShowTapToActivate);
        yield return Close(EScreen.TutorialBlockerPrompt);
        yield return Until(() => InputModule.AnyInputUp);
        yield return Close(EScreen.HintPrompt);
    }

    /// <summary>
    /// Checks the tag against the method first. An unexpected campaign tag ends the search, an
    /// unexpected clan tag only draws a warning.
    /// </summary>
    private RectTransform? GetAnchor()
    {
        switch (AnchorGetMethod)
        {
            case EAnchorGetMethod.CampaignMap
                when ButtonTag is not (ETutorialUiAnchor.Campaign_Node_1 or ETutorialUiAnchor.Campaign_Node_2 or ETutorialUiAnchor.Campaign_Battle or ETutorialUiAnchor.Button_Back):
                Log.Error($"Missing buttonTag case {ButtonTag} in GetCampaignMapAnchor()!");
                return null;
            case EAnchorGetMethod.Clans
                when ButtonTag is not (ETutorialUiAnchor.Clan_Search or ETutorialUiAnchor.Clan_CardRequest or ETutorialUiAnchor.Clan_CardSelect or ETutorialUiAnchor.Clan_Join):
                Log.Warning($"Missing buttonTag case {ButtonTag} in GetClansAnchor()!\nAttempting screen and button tag.");
                // The search goes on: MarkedOn gives Screen for such a tag, so it is looked up
                // there like a plain anchor.
                break;
        }

        return FindAnchor();
    }

    /// <summary>
    /// The order of the arms counts. FinishedQuest has to come first, since MarkedOn would give
    /// Screen for it and the second arm would take it. The arms below see only tags whose MarkedOn
    /// is null. With no upgradable card the index is -1, its arm does not match and the result is
    /// null. A campaign node is numbered by its distance from Campaign_Node_1, which itself gives
    /// 0, so the numeric order of these tags must be kept.
    /// </summary>
    private RectTransform? FindAnchor() => (AnchorGetMethod, ButtonTag) switch
    {
        (EAnchorGetMethod.FinishedQuest, _) => ViewOf<QuestsScreenView>(EScreen.QuestsScreen).FinishedQuest,
        _ when MarkedOn is { } screen => TutorialAnchors.Find(screen, ButtonTag),
        (EAnchorGetMethod.SpellReadyToLevelUp, _) when IndexOfUpgradableCard() is >= 0 and var index =>
            ViewOf<DeckBuildingSpellsScreenView>(EScreen.DeckBuildingSpellsScreen).GetSpellCardAnchor(index),
        (EAnchorGetMethod.CampaignMap, ETutorialUiAnchor.Campaign_Node_1 or ETutorialUiAnchor.Campaign_Node_2) =>
            ViewOf<CampaignMapViewScreenView>(EScreen.CampaignMapViewScreen).CampaignMap?.GetStageNodeAnchor(ButtonTag - ETutorialUiAnchor.Campaign_Node_1),
        (EAnchorGetMethod.Clans, ETutorialUiAnchor.Clan_Join) =>
            ControllerOf<ClanSuggestionScreenController>(EScreen.ClanSuggestionScreen)?.GetJoinButtonAnchor(),
        (EAnchorGetMethod.Clans, ETutorialUiAnchor.Clan_CardSelect) =>
            ControllerOf<ClanCardRequestPromptController>(EScreen.ClanCardRequestPrompt)?.GetCardSelectAnchor(),
        _ => null,
    };
}
