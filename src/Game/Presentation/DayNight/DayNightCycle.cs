using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>Lights a map as the match's clock says.</summary>
public sealed class DayNightCycle : BaseDayNightCycle
{
    private static IClockModule Clock => GamePlayEngine.Module<IClockModule>();

    protected override void OnEnabled() => Clock.ClockCycleUpdate += OnClockCycleUpdate;

    protected override void OnDisabled() => Clock.ClockCycleUpdate -= OnClockCycleUpdate;

    private void OnClockCycleUpdate(IClockState state)
    {
        Show(state.IsDay, state.NormalizedCycleProgress);
        if (Clock.BegunTurn < 0)
        {
            Scenery.SkipFade();
        }
    }
}
