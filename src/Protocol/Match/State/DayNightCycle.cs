using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>Where the match stands between day and night.</summary>
[MessagePackObject]
public sealed class DayNightCycle
{
    [Key(0)] public int currentCycle;

    /// <summary>The step that counts: day while it is below half of the cycle's length.</summary>
    [Key(1)] public int effectiveCycle;
}
