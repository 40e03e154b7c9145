using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>The turn clock, from which both sides work out the time left.</summary>
[MessagePackObject]
public sealed class TimerState
{
    /// <summary>0 while the clock is paused.</summary>
    [Key(0)] public int timerState;

    /// <summary>The server's time in milliseconds, which wraps around.</summary>
    [Key(1)] public int stateChangedAt;

    /// <summary>The milliseconds left at that moment.</summary>
    [Key(2)] public int remainingTime;

    [Key(3)] public int turnNumber;
}
