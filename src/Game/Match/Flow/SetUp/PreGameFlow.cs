using System.Collections;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Time;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Matchmaking;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.SetUp;

/// <summary>
/// From the search to a room that is ready: finds the opponent, tells the room who plays, and sets the board up when the
/// room asks for it. The room lets the next step begin only when both clients have done the one before.
/// </summary>
internal sealed class PreGameFlow
{
    private const int MatchmakingLimitMs = 60000;
    private const int StepLimitMs = 30000;

    private readonly IPhotonProtocolModule connection = GamePlayEngine.Module<IPhotonProtocolModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private EMatchmakingStep currentMatchmakingStep;

    /// <summary>The room names them anew when it has found another opponent in the place of one who does not answer.</summary>
    private PlayerId[] playerIds = [];

    /// <summary>The first result holds.</summary>
    public EPreGameFlowResult Result
    {
        get;
        private set => field = field == EPreGameFlowResult.None ? value : field;
    }

    private bool HasEnded => Result != EPreGameFlowResult.None;

    public IEnumerator Execute()
    {
        MatchmakingEvent.Update.AddListener(OnMatchmakingUpdate);
        connection.FatalDisconnect += OnFatalDisconnect;
        try
        {
            yield return Steps();
        }
        finally
        {
            MatchmakingEvent.Update.RemoveListener(OnMatchmakingUpdate);
            connection.FatalDisconnect -= OnFatalDisconnect;
        }
    }

    private IEnumerator Steps()
    {
        var matchmaking = connection.Matchmake(GamePlayEngine.Battle.Type);
        yield return Until(() => matchmaking.Code != EMatchmakingCode.None, MatchmakingLimitMs);
        Result = matchmaking.Code switch
        {
            EMatchmakingCode.None or EMatchmakingCode.Success => EPreGameFlowResult.None,
            EMatchmakingCode.Canceled => EPreGameFlowResult.Canceled,
            EMatchmakingCode.NoOpponent => EPreGameFlowResult.NoOpponent,
            EMatchmakingCode.Timeout => EPreGameFlowResult.Timeout,
            _ => EPreGameFlowResult.Failed,
        };
        if (HasEnded)
        {
            yield break;
        }

        while (!HasEnded && currentMatchmakingStep != EMatchmakingStep.GameReady)
        {
            yield return SetUp(matchmaking.PlayerId, playerIds);
        }

        Result = EPreGameFlowResult.Success;
    }

    /// <summary>Ends early when the room has found another opponent.</summary>
    private IEnumerator SetUp(PlayerId player, PlayerId[] players)
    {
        playerModule.RemoveControllers();
        SendUserInfo(player);
        CreatePlayerControllers(player, players.First(id => id != player));
        yield return Until(() => currentMatchmakingStep == EMatchmakingStep.SetupGame || playerIds != players, StepLimitMs);
        if (HasEnded || playerIds != players)
        {
            yield break;
        }

        yield return new RoomInitilization().SendGameSetupInfo();
        yield return Until(() => currentMatchmakingStep == EMatchmakingStep.GameReady || playerIds != players, StepLimitMs);
    }

    /// <summary>Also ends with the flow, and ends the flow when the time is up.</summary>
    private IEnumerator Until(Func<bool> isDone, int limitMs)
    {
        var deadline = TimeUtil.Epoch + limitMs;
        while (!HasEnded && !isDone())
        {
            if (TimeUtil.Epoch > deadline)
            {
                GameEngine.Platform.Log.Info("EPreGameFlowResult.Timeout");
                Result = EPreGameFlowResult.Timeout;
                yield break;
            }

            yield return null;
        }
    }

    private static void SendUserInfo(PlayerId player) => GamePlayEngine.Module<IGameplayProtocolModule>().Send(
        new SendUserInfoDto { args = new() { owner = player }, token = GameEngine.Module<IAccountModule>().AccessToken },
        GameEventCode.userInfo,
        GameEventConfig.ToServer);

    private void CreatePlayerControllers(PlayerId player, PlayerId opponent)
    {
        var isScripted = GameEngine.Module<IGuide>().IsTutorialInProgress() && GamePlayEngine.Battle.Type == EBattleType.Tutorial;
        var bot = isScripted ? EPlayerControllerType.AiTutorial : EPlayerControllerType.Ai;
        playerModule.CreateController(PlayerId.Gaia, EPlayerControllerType.Gaia);
        playerModule.CreateController(player, EPlayerControllerType.Human);
        playerModule.CreateController(opponent, opponent == PlayerId.Ai ? bot : EPlayerControllerType.Remote);
    }

    private void OnMatchmakingUpdate(MatchmakingCommandDto dto)
    {
        currentMatchmakingStep = dto.status;
        switch (dto.status)
        {
            case EMatchmakingStep.RoomCreated when playerIds is not []:
                // The opponent has left, and the room waits for another.
                Matchmaking.Show(ESearchStep.WaitingForJoin);
                break;
            case EMatchmakingStep.UsersJoined:
                if (playerIds is not [])
                {
                    Matchmaking.Show(ESearchStep.OpponentFound);
                }

                playerIds = dto.playerIds ?? [];
                break;
            case EMatchmakingStep.Canceled:
                Result = EPreGameFlowResult.MatchCancelByServer;
                break;
        }
    }

    private void OnFatalDisconnect() => Result = EPreGameFlowResult.ConnectionLost;
}
