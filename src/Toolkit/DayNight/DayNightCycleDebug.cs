using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Game.Presentation.DayNight;

namespace Fennow.Toolkit.DayNight;

/// <summary>For looking at a map's light without a match: each press of the space bar shows the next step.</summary>
public sealed class DayNightCycleDebug : BaseDayNightCycle, IUpdated
{
    private const int NightThreshold = 8;

    private int counter;

    public void Update()
    {
        if (Platform.Input.IsPressed(Key.Space))
        {
            counter = (counter + 1) % (2 * NightThreshold);
            Platform.Log.Info($"ALLLOOO : {counter}");
            ShowStep();
        }
    }

    protected override void OnStart() => ShowStep();

    private void ShowStep() => Show(counter < NightThreshold, counter % NightThreshold / (NightThreshold - 1f));
}
