using Fennow.Game.Core.Events;
using Fennow.Game.Core.Vocabulary;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Clock;

/// <summary>The match's own time: turns and their timer, day and night. The room keeps all of them; this follows it.</summary>
public interface IClockModule : IBaseGameplayModule
{
    /// <summary>
    /// Dusk or dawn, when stats, statuses, guard zones and abilities have changed. Also raised, during the game's set-up and
    /// before there is a piece, for the time of day in which a match begins.
    /// </summary>
    UEventHandler<IClockState> DayNightChange { get; }

    /// <summary>The day has moved to another step; after <see cref="DayNightChange"/>.</summary>
    UEventHandler<IClockState> ClockCycleUpdate { get; }

    /// <summary>Each frame while the timer runs, and when the room sets it.</summary>
    UEventHandler<IClockState> ClockTimerUpdate { get; }

    /// <summary>The time for choosing is up; <see cref="TimerLock"/> is set.</summary>
    UEventHandler TimerEnding { get; }

    UEventHandler Paused { get; }

    UEventHandler Resume { get; }

    EClockCycle CurrentCycle { get; }

    /// <summary>The turn in which the room is. It may be ahead of what this client shows: the rules use <see cref="BegunTurn"/>.</summary>
    int CurrentTurn { get; }

    /// <summary>The last turn that this client has begun; -1 before the first.</summary>
    int BegunTurn { get; }

    IClockState EffectiveState { get; }

    /// <summary>The steps of a day and a night together.</summary>
    int FullClockLength { get; }

    /// <summary>The milliseconds of a turn in which its player may choose.</summary>
    int TurnTime { get; }

    /// <summary>The last milliseconds of a turn, which are left for its last action to play out.</summary>
    int TimerEndingOffset { get; }

    /// <summary>From <see cref="TimerEnding"/> to the room's next turn.</summary>
    bool TimerLock { get; }

    /// <summary>Whether a spell has moved the day and that has not taken effect yet.</summary>
    bool IsChangingDay { get; }

    /// <summary>The even turns belong to the room's first player.</summary>
    PlayerId PlayerOfTurn(int turnNumber);

    /// <summary>How many turns the player has until that one begins. The current one counts.</summary>
    int TurnsUntil(int turnNumber, PlayerId player);

    /// <summary>For the game flow: the turn counts as begun, and then the step of the day that came with it takes effect.</summary>
    void BeginTurn(int turnNumber);

    /// <summary>For a spell's effect, on both clients: the speaker asks the room to move the day on once the queue is idle.</summary>
    void RegisterTimeModification(PlayerId owner, int periodAmount);
}
