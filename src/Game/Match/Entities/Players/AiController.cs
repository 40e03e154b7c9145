using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The bot. It plays on the client of its opponent, and leaves the choice of each action to the <see cref="IAiModule"/>.</summary>
public class AiController(PlayerId playerId) : WatchedController(playerId)
{
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();

    public override EPlayerControllerType ControllerType => EPlayerControllerType.Ai;

    public override void GameSetupComplete() => ReportReady();

    protected override void WaitForAction_Internal()
    {
        var remainingTime = clockModule.EffectiveState.RemainingTime;
        GameEngine.Platform.Log.Info($"AI~~WaitForAction_Internal - {remainingTime} :: {clockModule.TimerEndingOffset}\n");
        if (remainingTime > clockModule.TimerEndingOffset)
        {
            AskBot();
        }
    }

    protected override void RegisterAction(EntityId entityId, EPlayerActionType actionType, Func<QueueId> command)
    {
        GameEngine.Platform.Log.Info($"AI~~Register action {actionType}\n");
        base.RegisterAction(entityId, actionType, command);
    }
}
