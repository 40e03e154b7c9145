/*
 * Checks the modal that blocks input while keyed work is going on. The first key brings it up and
 * greys the top bar, and removing the last one takes it away. The tests step through frames,
 * because what matters is the time between: the pointer must be caught at once, although the
 * overlay fades in late.
 */
using System.Numerics;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class ProcessingTests : IDisposable
{
    private const string Caption = "Screens/ProcessingModal/caption";

    private readonly RunningGame game = RunningGame.InMenu();

    private static IProcessingModule Processing => GameEngine.Module<IProcessingModule>();

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static bool IsTopBarGrey =>
        GameEngine.Module<IPlayerInfoDisplayModule>().GetDisplayState(EPlayerInfoDisplay.LevelBar) == EPlayerInfoDisplayState.GreyedOut;

    /// <summary>
    /// Asks which graphic the pointer would hit at (100, 100) and whether it lies inside the modal,
    /// so it is false as soon as anything else is on top.
    /// </summary>
    private bool TakesThePointer => game.Platform.Interface.Pointer.FindGraphic(new Vector2(100))?.Object.GetInParents<ProcessingModalView>() is not null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_modal_is_there_at_once_but_comes_too_softly_for_a_quick_answer_to_blink()
    {
        Processing.AddProcessing("Buy");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.ProcessingModal));
        game.Run(0.1);
        Assert.True(TakesThePointer && IsTopBarGrey);
        Assert.InRange(Screens.GetView<ProcessingModalView>(EScreen.ProcessingModal)!.Object.Find("overlay")!.Get<CanvasGroup>()!.Alpha, 0, 0.1);

        Processing.RemoveProcessing("Buy");
        game.Run(0.2);

        Assert.False(Screens.IsViewLoaded(EScreen.ProcessingModal));
    }

    [Fact]
    public void A_long_wait_is_seen_until_the_last_key_has_gone()
    {
        foreach (var key in new[] { "Buy", "Buy", "Chest" })
        {
            Processing.AddProcessing(key);
        }

        // One removal clears "Buy" although it was added twice, and an unknown key is ignored, so
        // only "Chest" is left and the count is 1.
        Processing.RemoveProcessing("Buy");
        Processing.RemoveProcessing("Unknown");
        game.Run(0.5);
        Assert.Equal((1, true), (Processing.GetLocksCount(), game.Shows(Caption)));
        Assert.True(IsTopBarGrey);

        Processing.RemoveProcessing("Chest");
        game.Run(0.3);
        Assert.False(Screens.IsViewLoaded(EScreen.ProcessingModal));
    }

    [Fact]
    public void A_lock_that_comes_during_the_outro_brings_the_modal_back()
    {
        Processing.AddProcessing("Buy");
        game.Run(1);
        Processing.RemoveProcessing("Buy");
        // The second lock has to arrive when the outro has begun but not ended.
        game.RunUntil(() => Screens.IsTransitioning(EScreen.ProcessingModal));

        Processing.AddProcessing("Chest");
        for (var frame = 0; frame < 60; frame++)
        {
            game.Run();
            // In each frame either the modal catches the pointer or a transition locks the
            // buttons. A single frame without both would let a click through.
            Assert.True(TakesThePointer || Screens.IsTransitioning(), $"Buttons are free in frame {frame}.");
        }

        Assert.True(game.Shows(Caption));
    }
}
