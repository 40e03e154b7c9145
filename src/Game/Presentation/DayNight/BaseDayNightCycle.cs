using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>Names the light of each step of the day; the scenery fades into it.</summary>
public abstract class BaseDayNightCycle : Component
{
    public required Scenery Scenery { get; set; }

    private DayNightConfig Config => field ??= Platform.Assets.Get<DayNightConfig>("maps/DayNight");

    /// <param name="progress">From 0 at the first step of the day or night to 1 at its last.</param>
    public void Show(bool isDay, float progress)
    {
        Platform.World.Globals.SetFloat(Scenery.DayNight, isDay ? 0 : 1);
        Scenery.Hour = isDay ? Config.DaySettings.At(progress) : Config.NightSettings.At(progress);
        Platform.World.SetHour(isDay, Scenery.Hour.Ambient);
    }
}
