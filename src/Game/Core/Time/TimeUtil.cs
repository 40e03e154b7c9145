using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Time;

/// <summary>Time stamps.</summary>
public static class TimeUtil
{
    /// <summary>Milliseconds since 1970-01-01 UTC.</summary>
    public static long Epoch => GameEngine.Platform.Clock.Epoch;
}
