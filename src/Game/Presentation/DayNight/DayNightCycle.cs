using Fennow.Engine.Objects;
using Fennow.Engine.World;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>Lights a map as the match's clock says. It names the light of each step; the scenery fades into it.</summary>
public sealed class DayNightCycle : Component
{
    public required Scenery Scenery { get; set; }

    private DayNightConfig Config => field ??= Platform.Assets.Get<DayNightConfig>("maps/DayNight");

    private static IClockModule Clock => GamePlayEngine.Module<IClockModule>();

    /// <param name="progress">From 0 at the first step of the day or night to 1 at its last.</param>
    public void Show(bool isDay, float progress)
    {
        Platform.World.Globals.SetFloat(Scenery.DayNight, isDay ? 0 : 1);
        Scenery.Hour = isDay ? Config.DaySettings.At(progress) : Config.NightSettings.At(progress);
    }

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
