/*
 * Checks the order, timing and outcome of what the screen manager does when screens are shown,
 * hidden and closed. The constructor configures plain, animated, still, missing and failing
 * screens, starts the manager and records its events in moments, in the order they come. Tests
 * then act through screens or the Show helper, and let frames pass with game.Run before they look
 * at the result.
 */
using System.Reflection;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.UI.Framework;

public sealed class UIModuleTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly UIModule screens;
    private readonly List<string> moments = [];

    public UIModuleTests()
    {
        screens = new TestScreens(game)
            .With(EScreen.MainHubScreen, auxiliaries: [EScreen.NavigationAuxiliary, EScreen.PlayerInfoAuxiliary])
            .With(EScreen.ShopScreen, auxiliaries: [EScreen.NavigationAuxiliary])
            .With(EScreen.QuestsScreen, view: "animated")
            .With(EScreen.SettingsPrompt, view: "animated")
            .With(EScreen.TiersPrompt, view: "still")
            .With(EScreen.LevelUpPrompt, view: "missing")
            .With(EScreen.PopupPrompt)
            .With(EScreen.ForfeitPrompt, nameof(FailingTestController))
            .With(EScreen.NavigationAuxiliary)
            .With(EScreen.PlayerInfoAuxiliary)
            .Start();
        screens.OnViewLoaded.AddListener(type => moments.Add($"{type} load"));
        screens.OnViewReveal.AddListener(type => moments.Add($"{type} reveal"));
        screens.OnViewRevealed.AddListener(type => moments.Add($"{type} revealed"));
        screens.OnViewHide.AddListener(type => moments.Add($"{type} hide"));
        screens.OnViewHidden.AddListener(type => moments.Add($"{type} hidden"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_main_screen_replaces_the_old_one_once_it_is_loaded_and_shares_its_bars()
    {
        Show(EScreen.MainHubScreen);
        moments.Clear();

        Show(EScreen.ShopScreen);
        // The old screen starts to hide only after the new one is loaded, and the new one is
        // revealed only after the old one is hidden. NavigationAuxiliary does not occur, since
        // both screens have it.
        Assert.Equal(
            ["ShopScreen load", "MainHubScreen hide", "PlayerInfoAuxiliary hide", "MainHubScreen hidden", "ShopScreen reveal", "PlayerInfoAuxiliary hidden", "ShopScreen revealed"],
            moments);
        Assert.True(screens.IsViewRevealed(EScreen.NavigationAuxiliary));
        Assert.False(screens.IsViewLoaded(EScreen.PlayerInfoAuxiliary));
        Assert.Equal(EScreen.ShopScreen, screens.MainView);
    }

    [Fact]
    public void Waiting_for_a_show_ends_when_it_is_refused_or_fails()
    {
        Show(EScreen.MainHubScreen);
        // In turn: a screen already there, a controller that throws, a view that is no template
        // and a screen without configuration. Each wait has to end by itself, or whoever awaits a
        // show would hang.
        game.Run(until: screens.ShowViewAsync(EScreen.MainHubScreen, EViewLayer.Main), frames: 5);
        game.Run(until: screens.ShowViewAsync(EScreen.ForfeitPrompt, EViewLayer.Prompt), frames: 20);
        game.Run(until: screens.ShowViewAsync(EScreen.LevelUpPrompt, EViewLayer.Prompt), frames: 5);
        game.Run(until: screens.ShowViewAsync(EScreen.ClanScreen, EViewLayer.Prompt), frames: 5);

        Assert.Contains(game.Log, entry => entry.Error?.Message == "no start");
        Assert.Contains(game.Log, entry => entry.Error?.Message.StartsWith("The view of LevelUpPrompt cannot be loaded") == true);
        Assert.Contains(game.Log, entry => entry.Message == "Trying to show a screen that is not configured. Type : ClanScreen");
        Assert.False(screens.IsTransitioning());
        Assert.Null(screens.GetViewLayer(EScreen.ForfeitPrompt));
    }

    /// <summary>
    /// The last two numbers bound the frames in which the screen is loaded but still in transition.
    /// A state that is unknown or no intro gives zero frames, as does a view with isAnimated set to
    /// false.
    /// </summary>
    [Theory]
    [InlineData(EScreen.SettingsPrompt, false, null, 15, 18)]
    [InlineData(EScreen.SettingsPrompt, true, null, 0, 2)]
    [InlineData(EScreen.SettingsPrompt, false, "Unknown", 0, 0)]
    [InlineData(EScreen.SettingsPrompt, false, "Outro", 0, 0)]
    [InlineData(EScreen.TiersPrompt, false, null, 0, 0)]
    public void An_intro_ends_with_the_screen_in_full_sight_even_when_its_animation_goes_astray(EScreen type, bool isSkipped, string? state, int least, int most)
    {
        screens.ShowView(type, EViewLayer.Prompt, parameters: new ShowViewParameters(SkipIntro: isSkipped, IntroAnimationState: state));
        var frames = 0;
        for (var i = 0; i < 60; i++)
        {
            game.Run();
            // Frames spent loading do not count, so the sum is the length of the intro alone.
            frames += screens.IsViewLoaded(type) && screens.IsTransitioning() ? 1 : 0;
        }

        Assert.InRange(frames, least, most);
        Assert.Equal(1, screens.GetView<ScreenView>(type)!.Get<CanvasGroup>()?.Alpha ?? 1, tolerance: 0.001f);
        // A warning has to appear when a state was named, as both named ones are unfit, and must
        // not appear otherwise.
        Assert.Equal(state is not null, game.Log.Exists(static entry => entry.Level >= LogLevel.Warning));
    }

    [Fact]
    public void A_prompt_that_has_its_answer_during_the_intro_closes_once_it_is_there()
    {
        screens.ShowView(EScreen.SettingsPrompt, EViewLayer.Prompt);
        // Eight frames are enough to load the prompt, whose controller takes two, but not to end
        // its intro of at least 15.
        game.Run(8);

        screens.GetView<ScreenView>(EScreen.SettingsPrompt)!.Get<PlainTestController>()!.CloseSelf();
        game.Run(60);

        Assert.Equal(["SettingsPrompt load", "SettingsPrompt reveal", "SettingsPrompt revealed", "SettingsPrompt hide", "SettingsPrompt hidden"], moments);
    }

    [Fact]
    public void Tutorial_and_top_bar_hear_of_a_prompt_where_they_exist()
    {
        List<string> heard = [];
        Listener.Register<IGuide>(heard);
        Listener.Register<IPlayerInfoDisplayModule>(heard);

        Show(EScreen.PopupPrompt, EViewLayer.Prompt);
        screens.ShowView(EScreen.PopupPrompt, EViewLayer.Prompt);
        screens.HideView(EScreen.PopupPrompt, new HideViewParameters(SkipOutro: true));
        screens.RevealView(EScreen.PopupPrompt);
        game.Run(10);
        screens.CloseView(EScreen.PopupPrompt, new CloseViewParameters(SkipOutro: true));

        // Five calls, but one entry of each kind: showing again, hiding and revealing must not
        // lead to a second GreyOut or tutorial event.
        Assert.Equal(["NotifyTutorialEvent ViewChanged", "GreyOut All PlainTestController", "Reveal All PlainTestController"], heard);
    }

    [Fact]
    public void The_back_key_reaches_the_topmost_screen_unless_a_modal_is_there()
    {
        Show(EScreen.MainHubScreen);
        Show(EScreen.PopupPrompt, EViewLayer.Prompt);
        Show(EScreen.SettingsPrompt, EViewLayer.Prompt);
        List<EScreen> reached = [];
        foreach (var type in new[] { EScreen.MainHubScreen, EScreen.PopupPrompt, EScreen.SettingsPrompt })
        {
            screens.GetView<ScreenView>(type)!.OnBack += () => reached.Add(type);
        }

        // Added after the recorder, so SettingsPrompt is noted before this throws; PopupPrompt
        // must still get the next press.
        screens.GetView<ScreenView>(EScreen.SettingsPrompt)!.OnBack += static () => throw new InvalidOperationException("The key has to outlive this.");
        PressBack();
        screens.CloseView(EScreen.SettingsPrompt);
        game.Run(10);
        PressBack();
        Show(EScreen.QuestsScreen, EViewLayer.Modal);
        PressBack();
        Assert.Equal([EScreen.SettingsPrompt, EScreen.PopupPrompt], reached);
    }

    [Fact]
    public void A_screen_comes_and_goes_while_the_game_stands_still()
    {
        ((FrameClock)game.Platform.Clock).TimeScale = 0;

        // Frames go on at a time scale of 0, so transitions must not be measured in scaled time,
        // or Show would fail after its 40 frames.
        Show(EScreen.SettingsPrompt, EViewLayer.Prompt);
        screens.CloseView(EScreen.SettingsPrompt);
        game.Run(10);

        Assert.False(screens.IsTransitioning());
    }

    private void Show(EScreen type, EViewLayer layer = EViewLayer.Main)
    {
        // Forty frames outlast the two of the controller and the 18 at most of the animated intro,
        // so the screen stands when Show returns.
        screens.ShowView(type, layer);
        game.Run(40);
        Assert.True(screens.IsViewRevealed(type));
    }

    private void PressBack()
    {
        // Press and release get a frame each, so the next call is a new press and not a key still
        // held.
        game.Platform.Input.Post(new KeyPressed(Key.Escape));
        game.Run();
        game.Platform.Input.Post(new KeyReleased(Key.Escape));
        game.Run();
    }

    /// <summary>Stands for any module, and notes what it is told.</summary>
    public class Listener : DispatchProxy
    {
        /// <summary>
        /// Replaced in Register by the test's list, so that several proxies write into one list in
        /// the order of the calls.
        /// </summary>
        private List<string> heard = [];

        public static void Register<T>(List<string> heard)
            where T : class, IBaseModule
        {
            // The proxy is a generated subclass of Listener that implements T, hence the cast
            // through object. DispatchProxy needs Listener to be unsealed and to have a
            // constructor without parameters.
            var module = Create<T, Listener>();
            ((Listener)(object)module).heard = heard;
            GameEngine.Register<T>(module);
        }

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            heard.Add($"{targetMethod?.Name} {string.Join(' ', args ?? [])}");
            // An enumerator that ends at once suits callers that run the result as a coroutine,
            // and is dropped for void methods. A member of T with an unrelated return type would
            // fail at the cast.
            return PlainTestView.Frames(0);
        }
    }
}
