namespace Fennow.Game.Match.Flow;

/// <summary>The match's own time: turns, day and night.</summary>
public interface IClockModule : IBaseGameplayModule
{
    /// <summary>Also raised for the time of day in which a match begins.</summary>
    event Action<IClockState> DayNightChange;
}
