using System.Collections;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Time;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Clock;

/// <inheritdoc cref="IClockModule"/>
public sealed class ClockModule(IRoomClient client, ICommandModule commandModule, IPhotonProperties properties) : BaseGameplayModule, IClockModule
{
    /// <summary>A request that the room has refused is never answered.</summary>
    private const int LongestWaitForRoomMs = 2000;

    /// <summary>
    /// The steps of the day that the room has written and that are not in effect yet, each with the room's turn and the last
    /// command at that time: so it comes between the same two actions in both games, however late one of them is.
    /// </summary>
    private readonly Queue<(int Turn, QueueId After, int Step)> dueSteps = [];

    private ClockState state = new(0);
    private TimerState latestTimerState = new();
    private PlayerId firstToPlay;
    private int openRequests;
    private int stepsReceived;

    public UEventHandler<IClockState> DayNightChange { get; } = new();

    public UEventHandler<IClockState> ClockCycleUpdate { get; } = new();

    public UEventHandler<IClockState> ClockTimerUpdate { get; } = new();

    public UEventHandler TimerEnding { get; } = new();

    public UEventHandler Paused { get; } = new();

    public UEventHandler Resume { get; } = new();

    /// <summary>That of the match under way; none in the menus.</summary>
    public static IClockModule? Running => GamePlayEngine.FindModule<IClockModule>() is ClockModule { IsEnable: true } clock ? clock : null;

    public override string Id => nameof(IClockModule);

    public EClockCycle CurrentCycle => state.ClockCycle;

    public int CurrentTurn { get; private set; } = -1;

    public int BegunTurn { get; private set; } = -1;

    public IClockState EffectiveState => state;

    public int FullClockLength { get; private set; }

    public int TurnTime { get; private set; }

    public int TimerEndingOffset => 3999;

    public bool TimerLock { get; private set; }

    public bool IsChangingDay => openRequests > 0 || IsStepDue;

    private bool IsStepDue => dueSteps.TryPeek(out var next) && next.Turn <= BegunTurn && !commandModule.Queue.Contains(next.After) && !WaitsForBoard;

    /// <summary>
    /// A lost connection brings with it the steps that were missed. What those set off only the speaker can tell the room, and
    /// that has to come on top of the room's board: before, it would be taken back.
    /// </summary>
    private bool WaitsForBoard => commandModule.IsSpeaker && (!AppState.HasFlag(GamePlayEngine.AppState.HasConnection) || GamePlayEngine.IsResynching);

    /// <summary>The milliseconds between two readings of the server's clock, also across its wrap.</summary>
    public static int TimeSpan(int from, int to) => unchecked(to - from);

    public PlayerId PlayerOfTurn(int turnNumber) => turnNumber % 2 == 0 ? firstToPlay : PlayerModule.OpponentId(firstToPlay);

    public int TurnsUntil(int turnNumber, PlayerId player) =>
        Enumerable.Range(BegunTurn, Math.Max(0, turnNumber - BegunTurn)).Count(turn => PlayerOfTurn(turn) == player);

    public void BeginTurn(int turnNumber)
    {
        BegunTurn = turnNumber;
        TakeDueSteps();
    }

    public void RegisterTimeModification(PlayerId owner, int periodAmount)
    {
        if (commandModule.IsSpeaker)
        {
            StartCoroutine(RequestChange(owner, periodAmount));
        }
    }

    public override void OnDisable()
    {
        dueSteps.Clear();
        (state, latestTimerState) = (new ClockState(0), new TimerState());
        (CurrentTurn, BegunTurn, TimerLock) = (-1, -1, false);
        base.OnDisable();
    }

    protected override IEnumerator OnGameSetupComplete()
    {
        var room = properties.GetRoomProperty(RoomProperties.StaticInfo)
            ?? throw new InvalidOperationException("The room has not said how long its turns and days are.");
        (firstToPlay, FullClockLength, TurnTime) = (room.firstToPlay, room.clockCycleLength, room.turnTime - TimerEndingOffset);
        state = new ClockState(FullClockLength / 2);
        properties.AddRoomPropertyListener(RoomProperties.ClockCycle, OnCycleWritten);
        properties.AddRoomPropertyListener(RoomProperties.TimerState, OnServerTimeUpdate);

        // At once: whether the first day "begins" for the pieces must not depend on what the queue holds.
        MoveDayTo(properties.GetRoomProperty(RoomProperties.ClockCycle)?.effectiveCycle ?? 0);
        OnServerTimeUpdate();
        StartCoroutine(ClockUpdate());
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        OnCycleWritten();
        yield break;
    }

    private IEnumerator ClockUpdate()
    {
        while (true)
        {
            TakeDueSteps();
            if (!state.IsPaused && !GamePlayEngine.GameIsOver)
            {
                CountDown();
            }

            yield return null;
        }
    }

    private void CountDown()
    {
        var previous = state.RemainingTime;
        state.RemainingTime = latestTimerState.remainingTime - TimeSpan(latestTimerState.stateChangedAt, client.ServerTime);
        if (previous > TimerEndingOffset && state.RemainingTime <= TimerEndingOffset)
        {
            TimerLock = true;
            TimerEnding.RaiseSafely();
        }

        ClockTimerUpdate.RaiseSafely(state);
    }

    private void OnServerTimeUpdate()
    {
        if (properties.GetRoomProperty(RoomProperties.TimerState) is not { } timer)
        {
            return;
        }

        latestTimerState = timer;
        TimerLock &= timer.turnNumber == CurrentTurn;
        CurrentTurn = timer.turnNumber;
        var wasPaused = state.IsPaused;
        (state.RemainingTime, state.IsPaused) = (timer.remainingTime, timer.timerState == 0);
        ClockTimerUpdate.RaiseSafely(state);
        if (state.IsPaused != wasPaused)
        {
            (state.IsPaused ? Paused : Resume).RaiseSafely();
        }
    }

    private void OnCycleWritten()
    {
        stepsReceived++;
        if (properties.GetRoomProperty(RoomProperties.ClockCycle) is { } cycle)
        {
            // Read anew: the timer's own listener may come after this one in the same update.
            var turn = properties.GetRoomProperty(RoomProperties.TimerState)?.turnNumber ?? CurrentTurn;
            dueSteps.Enqueue((turn, commandModule.Queue.Last, cycle.effectiveCycle));
        }
    }

    /// <summary>Only the last of them: a day that has come and gone meanwhile sets nothing off.</summary>
    private void TakeDueSteps()
    {
        int? step = null;
        while (IsStepDue)
        {
            step = dueSteps.Dequeue().Step;
        }

        if (step is not null)
        {
            MoveDayTo(step.Value);
        }
    }

    private void MoveDayTo(int step)
    {
        if (step == state.FullCycle)
        {
            return;
        }

        var previous = state.ClockCycle;
        state.FullCycle = step;
        if (state.ClockCycle != previous)
        {
            BeginHalf();
        }

        ClockCycleUpdate.RaiseSafely(state);
    }

    /// <summary>Dusk or dawn. The rules change in this order, and then everybody else hears of it.</summary>
    private void BeginHalf()
    {
        GamePlayEngine.Module<IStatsModule>().BeginHalf(state);

        // As strong as the new stats make their owners, and while those of the old half's abilities are still there.
        StatusModule.BeginHalf(state);
        GamePlayEngine.Module<IGuardZoneModule>().UpdateGuardZones();
        GamePlayEngine.Module<IInGameAbilityModule>().BeginHalf();
        DayNightChange.RaiseSafely(state);
    }

    /// <summary>Lasts until the room has answered, so that the turn does not end before what nightfall sets off is reported.</summary>
    private IEnumerator RequestChange(PlayerId owner, int periodAmount)
    {
        openRequests++;
        try
        {
            while (commandModule.IsRunningCommand)
            {
                yield return null;
            }

            var (receivedBefore, deadline) = (stepsReceived, TimeUtil.Epoch + LongestWaitForRoomMs);
            commandModule.GetCommand<ChangeTimeEvent>().SendEvent(owner, periodAmount);
            while (stepsReceived == receivedBefore && (TimeUtil.Epoch < deadline || client.HasUnheardEvents))
            {
                yield return null;
            }
        }
        finally
        {
            openRequests--;
        }
    }
}
