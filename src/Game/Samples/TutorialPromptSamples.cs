using System.Collections;
using System.Numerics;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Samples;

/// <summary>What the tutorial shows, each by itself and without its steps.</summary>
internal sealed class TutorialPromptSamples : ISampleList
{
    private static readonly Vector2 UpperEdge = new(0, 0.5f);

    public IEnumerable<Sample> Samples =>
    [
        ManagedSample.With(EScreen.HintPrompt, static () => Hint(EHintSide.Top, new HintPromptDefaultPositioner(), showTapToContinue: true)),
        ManagedSample.By(EScreen.TutorialButtonFocusModal, static () => Focus(EPressType.Default)),
        ManagedSample.By(EScreen.TutorialButtonFocusModal, static () => Focus(EPressType.LongPress), "hold"),
        new ManagedSample(EScreen.TutorialArrowFocusPrompt, PointAtBattle),
        ManagedSample.With(EScreen.RodezuzuInstructionsPrompt, static () =>
            new RodezuzuInstructionsPromptControllerInfo(EInstructionStep.Training, Text("Screens/TutorialSkipPrompt/message"), AllowSkip: true)),
        new ManagedSample(EScreen.TrainingCompletedPrompt, static () => ShowAndWatch(EScreen.TrainingCompletedPrompt, seconds: 3)),
        ManagedSample.With(EScreen.FTUETutorialPromptView, static () =>
            new FTUETutorialPromptControllerInfo(new InformationPopupData { Type = default, Contents = [] })),
    ];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static UButton BattleButton => Screens.GetView<ScreenView>(EScreen.MainHubScreen)!.Object.Find("battleSection")!.GetInChildren<UButton>()!;

    private static string Text(string term) => GameEngine.Platform.Texts[term];

    private static HintPromptControllerInfo Hint(EHintSide side, BaseHintPromptPositioner positioner, bool showTapToContinue) =>
        new(side, Text("Screens/TutorialSkipPrompt/title"), Text("Screens/TutorialSkipPrompt/message"), positioner, showTapToContinue);

    private static void Focus(EPressType pressType)
    {
        var button = BattleButton;
        var positioner = new HintPromptHudTargetPositioner(button.Area, UpperEdge);
        ManagedScreenSamples.Show(EScreen.HintPrompt, Hint(EHintSide.RightFloat, positioner, showTapToContinue: false));
        ManagedScreenSamples.Show(
            EScreen.TutorialButtonFocusModal,
            new TutorialButtonFocusModalControllerInfo(button.Area, ButtonToClick: null, Close, UpperEdge, ENarrativePromptDirection.Down, pressType, positioner));

        static void Close()
        {
            Screens.CloseView(EScreen.HintPrompt);
            Screens.CloseView(EScreen.TutorialButtonFocusModal);
        }
    }

    private static IEnumerator PointAtBattle()
    {
        yield return Screens.ShowViewAsync(EScreen.TutorialArrowFocusPrompt, EViewLayer.Prompt);
        Screens.GetView<TutorialArrowFocusPromptView>(EScreen.TutorialArrowFocusPrompt)!.PlaceArrow(BattleButton.Area, ENarrativePromptDirection.Down, UpperEdge);
    }

    private static IEnumerator ShowAndWatch(EScreen screen, float seconds)
    {
        ManagedScreenSamples.Show(screen);
        yield return new WaitForSeconds(seconds, IsRealTime: true);
    }
}
