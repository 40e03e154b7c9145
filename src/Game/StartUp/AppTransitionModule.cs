/*
 * Moves the player between menu and match through one State value, which holds a single flag at a
 * time. GoToGame and GoToMenu ask MayGo whether the current state permits the move; a refusal
 * there is logged and changes nothing. The way into a match switches the state in one step, while
 * the way back runs over many frames behind the transition prompt. GoToTutorialGame asks neither
 * for the state nor for the connection.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.StartUp;

/// <summary>Knows whether the player is in the menus or in a match, and leads from the one to the other.</summary>
public sealed class AppTransitionModule : BaseModule, IAppTransitionModule
{
    private const float PlayableHealth = 0.5f;
    private const float GoodShortHealth = 0.8f;
    private const float GoodMediumHealth = 0.7f;

    private readonly SceneId heroScreenScene = new("3dheroscreen");

    [Flags]
    public enum ETransitionState
    {
        /// <summary>
        /// Starts at 1 because HasFlag answers true for a value of 0: an empty State would pass
        /// both checks in MayGo.
        /// </summary>
        None = 1,
        GoingToMenu = 2,
        InMenu = 4,
        GoingToGame = 8,
        InGame = 16,
        /// <summary>
        /// The states a move may start from. Here 1 | 16 = 17, which lacks GoingToMenu (2), so a
        /// second call during the way back is refused.
        /// </summary>
        CanGoToMenu = None | InGame,
        CanGoToGame = None | InMenu,
    }

    public override string Id => nameof(IAppTransitionModule);

    public override long InitTimeout => -1;

    public ETransitionState State { get; private set; } = ETransitionState.None;

    public bool IsInGame => State == ETransitionState.InGame;

    private static ITutorialModule Tutorial => GameEngine.Module<ITutorialModule>();

    public void GoToGame(bool isReconnect = false)
    {
        if (!MayGo("game", ETransitionState.CanGoToGame))
        {
            return;
        }

        // Refuses without a log entry or popup. The comparison relies on the order in which the
        // tutorial steps are declared.
        if (Tutorial.IsTutorialInProgress() && Tutorial.CurrentMainStep < ETutorialMainStep.StartCampaign)
        {
            return;
        }

        var connection = InternetConnection.Connection();
        // The worst case comes first. A short-time health of 0.45 blocks play and 0.75 warns; 0.9
        // warns too if the medium-time health is 0.65, but goes ahead at 0.7, since the limits
        // themselves still pass.
        if (connection.ShortTime.Health < PlayableHealth)
        {
            InfoPopup.ShowCantPlayMessage(static () => { });
        }
        else if (connection.ShortTime.Health < GoodShortHealth || connection.MediumTime.Health < GoodMediumHealth)
        {
            InfoPopup.ShowWarningConnectionPlayMessage(() => ConfirmGoToGame(isReconnect: false), static () => { });
        }
        else
        {
            ConfirmGoToGame(isReconnect);
        }
    }

    /// <summary>
    /// Null tells the caller that the move was refused; otherwise the task ends once the menu is in
    /// sight.
    /// </summary>
    public FrameTask? GoToMenu() => MayGo("menu", ETransitionState.CanGoToMenu) ? StartCoroutine(ReturnToMenu()) : null;

    public void GoToTutorialGame()
    {
        GamePlayEngine.EndGameplayFlow();
        State = ETransitionState.InGame;
        GamePlayEngine.BeginGameplayFlow_tutorial();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }

    private void ConfirmGoToGame(bool isReconnect)
    {
        // Asked again: a match may have begun while the warning was open.
        if (MayGo("game", ETransitionState.CanGoToGame))
        {
            GameEngine.Platform.Input.AllowsSeveralTouches = true;
            State = ETransitionState.InGame;
            GamePlayEngine.BeginGameplayFlow(isReconnect);
        }
    }

    private IEnumerator ReturnToMenu()
    {
        State = ETransitionState.GoingToMenu;
        var ui = GameEngine.Module<IUIModule>();
        yield return ui.ShowViewAsync(EScreen.TransitionPrompt, EViewLayer.Prompt);

        // Also for the search screen: while that is still replacing the hub, the hub cannot be shown.
        yield return ui.UntilAtRest();
        yield return Tutorial.NotifyTutorialEvent(ETutorialEvent.MainMenu);
        // The prompt is up and the views are at rest by now, so the match ends and the scene
        // changes behind it.
        GamePlayEngine.EndGameplayFlow();
        yield return GameEngine.Module<ISceneModule>().LoadAndWaitForScene(heroScreenScene);
        yield return null;

        var isCampaign = GameEngine.Module<ITutorialModule>().StageMode == EBattleType.Campaign;
        yield return ui.ShowViewAsync(isCampaign ? EScreen.CampaignMapViewScreen : EScreen.MainHubScreen, EViewLayer.Main);

        // What the hub opens by itself comes into sight with it, before the player can press anything.
        while (ui.IsAwaitingView())
        {
            yield return null;
        }

        ui.CloseView(EScreen.TransitionPrompt);
        // Comes last: until here MayGo refuses a match, although the menu view is already loaded.
        State = ETransitionState.InMenu;
    }

    private bool MayGo(string destination, ETransitionState from)
    {
        if (!from.HasFlag(State))
        {
            GameEngine.Platform.Log.Warning($"Cannot go to {destination} when in state {State}");
        }

        return from.HasFlag(State);
    }
}
