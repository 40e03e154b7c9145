using System.Runtime.CompilerServices;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.StartUp;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Manager;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Main;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Server.Players;

namespace Fennow.Game.Tests.UI.Hub;

/// <summary>The hub of the running game, and what tests do there.</summary>
internal static class HubDriver
{
    public static IUIModule Screens => GameEngine.Module<IUIModule>();

    public static MainHubScreenView MainHub => Screens.GetView<MainHubScreenView>(EScreen.MainHubScreen)!;

    public static NavigationAuxiliaryView Navigation => Screens.GetView<NavigationAuxiliaryView>(EScreen.NavigationAuxiliary)!;

    public static AppTransitionModule.ETransitionState Whereabouts => ((AppTransitionModule)GameEngine.Module<IAppTransitionModule>()).State;

    /// <summary>The words on a widget, with a bar between two texts and a plain space for each that allows no break.</summary>
    public static string Words(this Component widget) =>
        string.Join('|', Readability.TextsOf(widget.Object).Where(static text => text.Object.IsActive).Select(static text => text.Value)).Replace('\u00A0', ' ');

    /// <summary>The player comes back and has this.</summary>
    public static void ReturnWith(this RunningGame game, Action<Player> change)
    {
        game.Give(change);
        game.Restart();
        game.Settle();
    }

    public static void Settle(this RunningGame game)
    {
        game.RunUntil(() => !Screens.IsTransitioning());
        game.Run(0.5);
    }

    /// <summary>Until no screen moves and nothing covers them.</summary>
    public static void Rest(this RunningGame game)
    {
        game.Run();
        game.RunUntil(() => !Screens.IsTransitioning() && !Screens.IsViewLoaded(EScreen.ProcessingModal));
    }

    public static void OpenSettings(this RunningGame game)
    {
        game.Click("settingsButton");
        game.RunUntil(() => Screens.IsViewRevealed(EScreen.SettingsPrompt));
        game.Settle();
    }

    /// <summary>Clicks the middle of a widget, whatever lies there.</summary>
    public static void Tap(this RunningGame game, Component widget)
    {
        game.RunUntil(() => !Screens.IsTransitioning());
        game.ClickAt(((RectTransform)widget.Transform).Bounds.Center);
    }

    /// <summary>As soon as the game knows a screen, its template goes missing.</summary>
    /// <returns>What brings it back.</returns>
    public static Action Lose(this RunningGame game, EScreen type)
    {
        game.ExpectsErrors = true;
        game.RunUntil(() => GameEngine.FindModule<IUIModule>() is UIModule module && Configured(module).ContainsKey(type));
        var screens = Configured((UIModule)Screens);
        var sound = screens[type];
        screens[type] = new ScreenInstance(type, new ScreenConfig { DefaultVariant = AssetPath.Of("screens/Lost"), DefaultControllerType = sound.Config.DefaultControllerType });
        return () => screens[type] = sound;
    }

    /// <summary>All configured screens.</summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "viewDictionary")]
    public static extern ref Dictionary<EScreen, ScreenInstance> Configured(UIModule module);
}
