/*
 * Checks how the match clock turns the room's properties into a turn timer and a time of day. The
 * tests set the timer state, server time or day step of a local room, run the game and compare
 * what the clock module reports through its listeners and its state. What the room says and what
 * the client has begun to show are kept apart throughout: a room may be ahead while commands are
 * still queued.
 */
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Flow;

public sealed class ClockTests
{
    /// <summary>
    /// The second start lies 648 below the largest int, so the server time wraps round: 6000 later
    /// it is -2147478297. The elapsed time must still come out as 6000.
    /// </summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(int.MaxValue - 648)]
    public void The_timer_follows_the_servers_clock_and_locks_the_turn_once_until_the_next(int since)
    {
        using var match = Alone();
        var (clock, room) = (match.Module<IClockModule>(), match.Local.Client);
        List<string> heard = [];
        clock.TimerEnding.AddListener(() => heard.Add($"ending at {clock.EffectiveState.RemainingTime}"));
        clock.Paused.AddListener(() => heard.Add("paused"));
        clock.Resume.AddListener(() => heard.Add("resumed"));

        room.Set(RoomProperties.TimerState, new() { timerState = 1, stateChangedAt = since, remainingTime = 10000 });
        // Of 10000 there remain 4000, 3999 and 3000. The ending is told at 3999, the first value
        // below 4000, and not again at 3000.
        foreach (var passed in new[] { 6000, 6001, 7000 })
        {
            room.ServerTime = unchecked(since + passed);
            match.Game.Run(seconds: 0.1);
        }

        room.Set(RoomProperties.TimerState, new() { remainingTime = 9000 });
        match.Game.Run(seconds: 0.1);
        // The lock holds although the timer is back at 9000. It takes a new turn number to open
        // it, and that turn is known here before it has begun.
        Assert.Equal((true, 9000, 41001), (clock.TimerLock, clock.EffectiveState.RemainingTime, clock.TurnTime));
        room.Set(RoomProperties.TimerState, new() { remainingTime = 9000, turnNumber = 1 });

        Assert.Equal(["resumed", "ending at 3999", "paused"], heard);
        Assert.Equal((false, 1, 0), (clock.TimerLock, clock.CurrentTurn, clock.BegunTurn));
    }

    /// <summary>
    /// A half has eight steps, 0 to 7. Step 10 is the night's step 2, and its progress is 2 / 7, so
    /// that the last step of a half gives exactly 1.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 0f)]
    [InlineData(7, false, 7, 1f)]
    [InlineData(8, true, 0, 0f)]
    [InlineData(10, true, 2, 2 / 7f)]
    public void The_first_half_of_the_steps_is_day(int step, bool isNight, int stepWithin, float progress)
    {
        using var match = Alone(step);
        var state = match.Module<IClockModule>().EffectiveState;

        Assert.Equal((isNight, !isNight, stepWithin, progress), (state.IsNight, state.IsDay, state.NormalizedCycle, state.NormalizedCycleProgress));
    }

    [Fact]
    public void A_spells_change_waits_for_the_queue_and_the_step_of_a_new_turn_for_its_beginning()
    {
        using var match = Alone(dayStep: 6);
        var (clock, commands) = (match.Module<IClockModule>(), match.Module<ICommandModule>());
        List<string> heard = [];
        clock.DayNightChange.AddListener(_ => heard.Add($"nightfall, speaker {commands.IsSpeaker}"));
        clock.ClockCycleUpdate.AddListener(state => heard.Add($"step {state.NormalizedCycle} in turn {clock.BegunTurn} on {match.TileOf("ours")}"));

        // The room is a whole turn ahead of a client that still shows a move.
        commands.GetCommand<MoveEvent>().SendEvent(LocalMatch.First, match.Id("ours"), match.Path("a1 b1 c1"));
        match.Local.Room.SetDayStep(7);
        match.Local.Client.Set(RoomProperties.TimerState, new() { turnNumber = 1 });
        match.Local.Room.SetDayStep(8);
        match.Settle();
        // Step 7 came while the move was playing and is told after it, on c1. Step 8 belongs to
        // turn 1 and is held back until NextTurn begins that turn.
        Assert.Equal(["step 7 in turn 0 on c1"], heard);
        match.NextTurn();

        Assert.Equal(["nightfall, speaker False", "step 0 in turn 1 on c1"], heard[1..]);
    }

    [Fact]
    public void Who_is_the_speaker_when_the_effect_runs_asks_for_the_change_of_time_though_the_turn_passes_meanwhile()
    {
        using var match = Alone();
        var clock = match.Module<IClockModule>();
        var move = match.Module<ICommandModule>().GetCommand<MoveEvent>();

        // The first change is asked for in the local player's turn and is sent even though the
        // turn passes while the move still plays. The second falls into the opponent's turn, so
        // its 5 steps are not sent and the clock stays at 3.
        foreach (var (path, steps) in new[] { ("a1 b1", 3), ("b1 c1", 5) })
        {
            move.SendEvent(LocalMatch.First, match.Id("ours"), match.Path(path));
            clock.RegisterTimeModification(LocalMatch.First, steps);
            match.NextTurn();
        }

        Assert.Equal((3, 3), (Assert.Single(match.Sent.OfType<ChangeTimeDto>()).clockStep, clock.EffectiveState.NormalizedCycle));
    }

    private static DrawnMatch Alone(int dayStep = 0) => DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "a1").Begin(dayStep);
}
