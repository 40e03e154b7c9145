/*
 * Stages single tutorial prompts as samples, so that one can be looked at without playing the
 * tutorial up to it. A sample pairs a screen with a routine that prepares what the prompt sits on,
 * such as a practice match or another screen, then shows the prompt and often waits some real
 * seconds so that it can be seen. Page, HintOn and Film make families of samples: their local
 * routines capture the arguments and run only when the sample is played. Modules, views and texts
 * are fetched through GameEngine at that moment, so the engine must be running by then.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.Tutorial.Suggestions;
using Fennow.Game.Tutorial.Video;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using static Fennow.Game.Tutorial.Prompts.InformationPopupData.InformationType;

namespace Fennow.Game.Samples;

/// <summary>What the tutorial shows, each by itself and without its steps.</summary>
internal sealed class TutorialPromptSamples : ISampleList
{
    /// <summary>
    /// Shared by the hint's positioner and the focus arrows, so a change here moves them together.
    /// </summary>
    private static readonly Vector2 upperEdge = new(0, 0.5f);

    /// <summary>
    /// The list is built anew on each read, but nothing is shown by reading it. The lambdas put off
    /// calls such as Text, which need the running platform, until the sample is played. The
    /// trailing names, such as "hold", tell apart samples of the same screen.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(EScreen.HintPrompt, HintAtTile),
        new ManagedSample(EScreen.ActionSuggestionPrompt, SuggestCard),
        ManagedSample.By(EScreen.TutorialButtonFocusModal, static () => Focus(EPressType.Default)),
        ManagedSample.By(EScreen.TutorialButtonFocusModal, static () => Focus(EPressType.LongPress), "hold"),
        new ManagedSample(EScreen.TutorialArrowFocusPrompt, PointAtBattle),
        ManagedSample.With(EScreen.RodezuzuInstructionsPrompt, static () =>
            new RodezuzuInstructionsPromptControllerInfo(EInstructionStep.Training, Text("Screens/TutorialSkipPrompt/message"), AllowSkip: true)),
        new ManagedSample(EScreen.TrainingCompletedPrompt, static () => ShowAndWatch(EScreen.TrainingCompletedPrompt, seconds: 3)),
        Page(FIRST_BATTLE, 1, state: null), Page(FIRST_BATTLE, 2, "clock"), Page(FIRST_BATTLE, 3, "heroes"),
        Page(SECOND_BATTLE, 1, "mana"), Page(SECOND_BATTLE, 2, "cards"),
        Page(THIRD_BATTLE, 1, "traps"), Page(THIRD_BATTLE, 2, "statuses"), Page(THIRD_BATTLE, 3, "gems"),
        HintOn(EScreen.QuestsScreen, EContextualTutorial.Quest, "quests"), HintOn(EScreen.ClanSuggestionScreen, EContextualTutorial.Clan, "clans"),
        HintOn(EScreen.MainHubScreen, EContextualTutorial.OpenChest, "slots-full"),
        HintOn(EScreen.MainHubScreen, EContextualTutorial.UnlockAndOpenChest, "slots-locked"),
        Film("film", seconds: 2), Film("film-night", seconds: 5.6f), Film("film-duel", seconds: 9), Film("film-test", seconds: 13),
    ];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    /// <summary>
    /// Looked up at each use and not kept, so it belongs to the hub view that is loaded now. The
    /// hub must be loaded already: a missing view, section or button ends in a null reference.
    /// </summary>
    private static UButton BattleButton => Screens.GetView<ScreenView>(EScreen.MainHubScreen)!.Object.Find("battleSection")!.GetInChildren<UButton>()!;

    private static string Text(string term) => GameEngine.Platform.Texts[term];

    /// <summary>
    /// The terms argument is a prefix that must end in a slash: "Tutorial/Hints/Movement/" leads to
    /// the terms "Tutorial/Hints/Movement/title" and "Tutorial/Hints/Movement/text".
    /// </summary>
    private static HintPromptControllerInfo Hint(string terms, EHintSide side, BaseHintPromptPositioner positioner) =>
        new(side, Text($"{terms}title"), Text($"{terms}text"), positioner, ShowTapToContinue: false);

    private static IEnumerator HintAtTile()
    {
        // The match has to begin first, because the tile looked up next belongs to it.
        yield return new PracticeMatch(PracticeSetup.Shipped).Begin();
        // The object is created for what its construction does, so the reference is dropped.
        _ = new TileFocus(PracticeMatch.TileAt(new Point(3, 3)), GameEngine.Platform.Assets.Get<Template>("screens/tutorial/Hand"), new VfxId("FX_TutorialFocus"));
        yield return ShowAndWatch(EScreen.HintPrompt, seconds: 1.7f, Hint("Tutorial/Hints/Movement/", EHintSide.Left, new HintPromptDefaultPositioner()));
    }

    private static IEnumerator SuggestCard()
    {
        yield return new PracticeMatch(PracticeSetup.Shipped).Begin();
        // Waiting for the view matters here: the next line takes it from the manager without a
        // null check, and the card it points at is part of the HUD that came with the match.
        yield return Screens.ShowViewAsync(EScreen.ActionSuggestionPrompt, EViewLayer.Prompt);
        Screens.GetView<ActionSuggestionPromptView>(EScreen.ActionSuggestionPrompt)!.PlaceArrow(TutorialAnchors.Of(EScreen.HudScreen, ETutorialUiAnchor.Hud_Card_1), offset: 0.5f);
    }

    /// <summary>
    /// The number counts from one and must not exceed the pages that the popup data of this type
    /// holds. The state only names the sample, and null leaves the first page unnamed.
    /// </summary>
    private static ManagedSample Page(InformationPopupData.InformationType type, int number, string? state)
    {
        return new ManagedSample(EScreen.FTUETutorialPromptView, Open, state);

        IEnumerator Open()
        {
            var info = new FTUETutorialPromptControllerInfo(GameEngine.Module<ITutorialModule>().GetInformationPopupDataForType(type));
            yield return ShowAndWatch(EScreen.FTUETutorialPromptView, seconds: 0.5f, info);
            // The popup opens at page one, so it takes one step fewer than the number: for 3 the
            // loop runs with page 1 and 2 and calls OnNext twice, for 1 it does not run.
            for (var page = 1; page < number; page++)
            {
                Screens.GetView<FTUETutorialPromptView>(EScreen.FTUETutorialPromptView)!.OnNext();
            }

            // Gives the last turn of the page time to show, in real time and so independent of the
            // game's own clock.
            yield return new WaitForSeconds(0.3f, IsRealTime: true);
        }
    }

    /// <summary>What a situation starts, over the screen that it belongs to.</summary>
    private static ManagedSample HintOn(EScreen screen, EContextualTutorial context, string state)
    {
        return new ManagedSample(EScreen.HintPrompt, Open, state);

        IEnumerator Open()
        {
            // The screen must be open before the tutorial starts, as the hint appears over it.
            yield return ManagedScreenSamples.Open(screen);
            // The cast is needed for the two calls below, and it fails if another implementation
            // of the interface is registered.
            var tutorial = (TutorialModule)GameEngine.Module<ITutorialModule>();
            // Clears the step that an earlier sample may have left in the module, which outlives a
            // single sample, so that the start below sets out from the same state.
            tutorial.SetContextualStep(EContextualTutorial.None);
            tutorial.StartContextualTutorial(context);
            yield return new WaitForSeconds(1, IsRealTime: true);
        }
    }

    /// <summary>The film is no screen of the manager; it plays on over the hub.</summary>
    private static ManagedSample Film(string state, float seconds)
    {
        // The seconds say how far the film runs before the sample ends, so the samples stop at
        // different moments of the same film: after 2, 5.6, 9 and 13 seconds.
        return new ManagedSample(EScreen.MainHubScreen, Play, state);

        IEnumerator Play()
        {
            var request = GameEngine.Module<IAssetBundleModule>().GetAsset<Template>(AssetPath.Of("screens/tutorial/Film"));
            // The asset may be read only after the request has been waited for. The request itself
            // is then also handed to the video.
            yield return request;
            request.Asset!.Instantiate<TutorialVideo>(GameEngine.Platform).PlayVideo(request);
            yield return new WaitForSeconds(seconds, IsRealTime: true);
        }
    }

    /// <summary>
    /// Shows two screens, the hint text and the modal that marks the button. Both get the same
    /// positioner, which is built from the button's area, so the two are laid out around the same
    /// target.
    /// </summary>
    private static void Focus(EPressType pressType)
    {
        var button = BattleButton;
        var positioner = new HintPromptHudTargetPositioner(button.Area, upperEdge);
        ManagedScreenSamples.Show(EScreen.HintPrompt, Hint("Tutorial/Pages/Clock/", EHintSide.RightFloat, positioner));
        ManagedScreenSamples.Show(
            EScreen.TutorialButtonFocusModal,
            new TutorialButtonFocusModalControllerInfo(button.Area, ButtonToClick: null, Close, upperEdge, ENarrativePromptDirection.Down, pressType, positioner));

        // Handed to the modal as its callback. The hint is a screen of its own and would stay
        // behind if just the modal were closed.
        static void Close()
        {
            Screens.CloseView(EScreen.HintPrompt);
            Screens.CloseView(EScreen.TutorialButtonFocusModal);
        }
    }

    private static IEnumerator PointAtBattle()
    {
        // The prompt must have finished loading before its view is fetched, since PlaceArrow is
        // called on it without a null check.
        yield return Screens.ShowViewAsync(EScreen.TutorialArrowFocusPrompt, EViewLayer.Prompt);
        Screens.GetView<TutorialArrowFocusPromptView>(EScreen.TutorialArrowFocusPrompt)!.PlaceArrow(BattleButton.Area, ENarrativePromptDirection.Down, upperEdge);
    }

    /// <summary>
    /// Show is not yielded, so the seconds also cover the time in which the screen still appears.
    /// Without info the screen is shown with null.
    /// </summary>
    private static IEnumerator ShowAndWatch(EScreen screen, float seconds, IScreenControllerInfo? info = null)
    {
        ManagedScreenSamples.Show(screen, info);
        yield return new WaitForSeconds(seconds, IsRealTime: true);
    }
}
