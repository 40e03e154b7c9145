/*
 * Keeps the time of day and passes a change on to the shaders and to listeners.
 */
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow;

namespace Fennow.Game.Match.Sample;

/// <summary>Day and night, changed by hand.</summary>
internal sealed class SampleClock : SampleModule<IClockModule>, IClockModule, IClockState
{
    public event Action<IClockState>? DayNightChange;

    public bool IsDay { get; private set; } = true;

    public void Begin(bool isDay)
    {
        IsDay = isDay;
        // Set before the event, so that listeners find both the property and the shaders up to
        // date.
        GameEngine.Platform.World.Globals.SetFloat(Scenery.DayNight, isDay ? 0 : 1);
        DayNightChange?.Invoke(this);
    }
}
