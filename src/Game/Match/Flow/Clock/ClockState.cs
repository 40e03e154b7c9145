using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Match.Flow.Clock;

/// <inheritdoc cref="IClockState"/>
/// <param name="nightThreshold">The first step of the night.</param>
internal sealed class ClockState(int nightThreshold) : IClockState
{
    /// <summary>The step within the whole of day and night; null before it is known.</summary>
    public int? FullCycle { get; set; }

    public EClockCycle ClockCycle => FullCycle is not { } step ? EClockCycle.None : step < nightThreshold ? EClockCycle.Day : EClockCycle.Night;

    public bool IsDay => !IsNight;

    public bool IsNight => ClockCycle == EClockCycle.Night;

    public bool IsPaused { get; set; } = true;

    public int NormalizedCycle => (FullCycle ?? 0) - (IsNight ? nightThreshold : 0);

    public float NormalizedCycleProgress => Math.Clamp(NormalizedCycle / (float)Math.Max(nightThreshold - 1, 1), 0, 1);

    public int RemainingTime { get; set; }
}
