using System.Numerics;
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
        GameEngine.Module<IPlayerInfoDisplayModule>().GetDisplayState(EPlayerInfoDisplay.GoldBar) == EPlayerInfoDisplayState.GreyedOut;

    private bool TakesThePointer => game.Platform.Interface.Pointer.FindGraphic(new Vector2(100))?.Object.GetInParents<ProcessingModalView>() is not null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_quick_answer_holds_the_pointer_back_without_a_blink()
    {
        Processing.AddProcessing("Buy");
        game.RunUntil(() => !Screens.IsTransitioning());
        game.Run(0.25);
        Assert.True(TakesThePointer && !game.Shows(Caption) && !IsTopBarGrey);

        Processing.RemoveProcessing("Buy");
        game.Run();

        Assert.False(Screens.IsViewLoaded(EScreen.ProcessingModal));
    }

    [Fact]
    public void A_long_wait_is_seen_until_the_last_key_has_gone()
    {
        foreach (var key in new[] { "Buy", "Buy", "Chest" })
        {
            Processing.AddProcessing(key);
        }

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
        game.RunUntil(() => Screens.IsTransitioning(EScreen.ProcessingModal));

        Processing.AddProcessing("Chest");
        for (var frame = 0; frame < 60; frame++)
        {
            game.Run();
            Assert.True(TakesThePointer || Screens.IsTransitioning(), $"Buttons are free in frame {frame}.");
        }

        Assert.True(game.Shows(Caption));
    }
}
