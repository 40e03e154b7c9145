namespace Fennow.Game.Match.Flow.Clock;

/// <summary>What the match's clock shows.</summary>
public interface IClockState
{
    /// <summary>Also before the time of day is known.</summary>
    bool IsDay { get; }

    bool IsNight { get; }

    bool IsPaused { get; }

    /// <summary>The step within this day or night, from 0 on.</summary>
    int NormalizedCycle { get; }

    /// <summary>0 at the first step of a day or night, 1 at its last.</summary>
    float NormalizedCycleProgress { get; }

    /// <summary>The milliseconds until the room ends the turn.</summary>
    int RemainingTime { get; }
}
