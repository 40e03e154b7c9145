using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Game.Match.Flow.Resync;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.SetUp;

/// <summary>Leads from the click on "battle" to the start of the game flow, or back to the hub with a word of what went wrong.</summary>
internal sealed class MatchStart(GamePlayEngine engine, InGameStateHandler stateHandler)
{
    private static readonly SceneId heroScreenScene = new("3dheroscreen");

    private readonly IGameFlowModule gameFlowModule = GamePlayEngine.Module<IGameFlowModule>();
    private readonly IPhotonStatusHandler connection = GamePlayEngine.Module<IPhotonProtocolModule>();
    private readonly IAppTransitionModule appTransitionModule = GameEngine.Module<IAppTransitionModule>();
    private EPreGameFlowResult result;

    private bool CanGoOn => !GamePlayEngine.GameIsOver && connection.IsInRoom;

    /// <summary>No task of the match, since it may have something to say after the match is left.</summary>
    public IEnumerator Enable(bool isReconnect)
    {
        var start = GamePlayEngine.CoroutineRunner(ShowSearchAndStart(isReconnect));
        yield return start;

        // The player has cancelled the search, and is on the way to the hub or there.
        if (start.State == FrameTaskState.Stopped || !appTransitionModule.IsInGame)
        {
            yield break;
        }

        yield return Leave(start.State == FrameTaskState.Failed ? EPreGameFlowResult.Failed : result);
    }

    /// <summary>Without the search screen, and with the tutorial's own answer to whatever goes wrong.</summary>
    public IEnumerator Enable_tutorial()
    {
        var start = GamePlayEngine.CoroutineRunner(Start(isReconnect: false));
        yield return start;
        if (start.State != FrameTaskState.Stopped && !GamePlayEngine.IsInGame)
        {
            yield return GameEngine.Module<IBattleGuide>().OnTutorialInterrupted();
        }
    }

    private IEnumerator ShowSearchAndStart(bool isReconnect)
    {
        // A tab that was tapped just after "Battle" comes first, and so does the hub for whoever tries again at once.
        var screens = GameEngine.Module<IUIModule>();
        do
        {
            yield return screens.UntilAtRest();
            UIScreenHack.CloseDeckBuilidngScreens();
            yield return screens.ShowViewAsync(EScreen.OpponentSearchScreen, EViewLayer.Main);

            // An opponent may be found at once, and the screen must be there to say so.
            yield return screens.UntilAtRest();
        }
        while (!screens.IsViewLoaded(EScreen.OpponentSearchScreen));

        yield return Start(isReconnect);
    }

    private IEnumerator Start(bool isReconnect)
    {
        if (GameEngine.Module<ISceneModule>() is var scenes && scenes.IsLoaded(heroScreenScene))
        {
            scenes.Unload(heroScreenScene);
        }

        result = EPreGameFlowResult.Failed;
        if (engine.HasBrokenModule)
        {
            yield break;
        }

        yield return engine.EnableModules();
        if (!isReconnect)
        {
            yield return gameFlowModule.BeginPreGameFlow();
            result = gameFlowModule.PreGameFlowResult;
            if (result != EPreGameFlowResult.Success)
            {
                yield break;
            }
        }

        if (CanGoOn)
        {
            yield return engine.GameWillBegin();
        }

        if (CanGoOn)
        {
            stateHandler.Enable();
            yield return GamePlayEngine.Resync(isAutoResync: true, isNewTurn: false);
        }

        // A match that is over already is in the hands of its ending.
        result = CanGoOn || GamePlayEngine.GameIsOver ? EPreGameFlowResult.Success : EPreGameFlowResult.Failed;
        if (CanGoOn)
        {
            gameFlowModule.StartGameFlow();
        }
    }

    private IEnumerator Leave(EPreGameFlowResult reason)
    {
        if (reason == EPreGameFlowResult.Success)
        {
            yield break;
        }

        // At once: an opponent should not wait, and no attempt to rejoin should speak up, while the player reads.
        GamePlayEngine.Module<IPhotonProtocolModule>().Disconnect();
        switch (reason)
        {
            case EPreGameFlowResult.None or EPreGameFlowResult.Failed:
                InfoPopup.ShowMatchmakingError();
                break;
            case EPreGameFlowResult.NoOpponent:
                InfoPopup.ShowNoOpponentFound();
                break;
            case EPreGameFlowResult.MatchCancelByServer:
                yield return InfoPopup.UntilConfirmed(InfoPopup.ShowMatchCanceled);
                break;
            case EPreGameFlowResult.ConnectionLost:
                yield return InfoPopup.UntilConfirmed(InfoPopup.ShowReconnectingFail);
                break;
        }

        yield return appTransitionModule.GoToMenu();
        if (reason == EPreGameFlowResult.Timeout)
        {
            InfoPopup.ShowMatchmakingTimeout(() => appTransitionModule.GoToGame(), static () => { });
        }
    }
}
