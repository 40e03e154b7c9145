using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>The global values by which materials know the hour, besides <see cref="Scenery.DayNight"/>.</summary>
public static class HourValues
{
    /// <summary>1 by day and 0 by night.</summary>
    public const string DayLight = "DayLight";

    /// <summary>1 by night and 0 by day.</summary>
    public const string NightLight = "NightLight";

    /// <summary>What the light around makes of white.</summary>
    public const string HaloColor = "HaloColor";

    public static void SetHour(this WorldState world, bool isDay, Color halo)
    {
        world.Globals.SetFloat(DayLight, isDay ? 1 : 0);
        world.Globals.SetFloat(NightLight, isDay ? 0 : 1);
        world.Globals.SetColor(HaloColor, halo);
    }
}
