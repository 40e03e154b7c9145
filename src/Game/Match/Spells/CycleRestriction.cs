using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Match.Spells;

/// <summary>For the spells, abilities and statuses that belong to one half of the day. None is always.</summary>
internal static class CycleRestriction
{
    public static bool IsNow(this EClockCycle cycle) => cycle == EClockCycle.None || cycle == GamePlayEngine.Module<IClockModule>().CurrentCycle;

    /// <summary>Why what belongs to this half cannot be used now, if it cannot.</summary>
    public static EUserActionError Refusal(this EClockCycle cycle) =>
        cycle.IsNow() ? EUserActionError.None
        : cycle == EClockCycle.Day ? EUserActionError.SunpopOnly
        : EUserActionError.NightOnly;
}
