using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>Where a match stands between day and night.</summary>
internal sealed class DayClock(Room room, int start)
{
    private readonly DayNightCycle cycle = new() { currentCycle = start, effectiveCycle = start };

    public bool IsDay => cycle.effectiveCycle < MatchRules.DayLength / 2;

    public void Write() => room.Write(RoomProperties.ClockCycle, cycle);

    /// <summary>As the turns go by.</summary>
    public void Step(int steps)
    {
        cycle.currentCycle = Moved(cycle.currentCycle, steps);
        Shift(steps);
    }

    /// <summary>As a spell does, forwards or back.</summary>
    public void Shift(int steps)
    {
        cycle.effectiveCycle = Moved(cycle.effectiveCycle, steps);
        Write();
    }

    private int Moved(int position, int steps) => (position + (steps % MatchRules.DayLength) + MatchRules.DayLength) % MatchRules.DayLength;
}
