/*
 * Drives the scenery's light from two events of the match clock, heard only while this is enabled.
 * Each cycle update sets the light for the current progress. Each change between day and night
 * starts a task that spawns the rise of the sun or moon, then leads a crest along the wave that
 * the scenery makes. While BegunTurn is below 0 the light jumps to its value and no such task
 * starts.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>Lights a map as the match's clock says. At nightfall the moon rises behind the board, and a crest of light runs before the dark.</summary>
public sealed class DayNightCycle : BaseDayNightCycle
{
    private static readonly VfxId sunrise = new("FX_Sunrise"), moonrise = new("FX_Moonrise"), dayCrest = new("FX_Crest_Day"), nightCrest = new("FX_Crest_Night");

    private static IClockModule Clock => GamePlayEngine.Module<IClockModule>();

    protected override void OnEnabled()
    {
        Clock.ClockCycleUpdate.AddListener(OnClockCycleUpdate);
        Clock.DayNightChange.AddListener(OnDayNightChange);
    }

    protected override void OnDisabled()
    {
        Clock.ClockCycleUpdate.RemoveListener(OnClockCycleUpdate);
        Clock.DayNightChange.RemoveListener(OnDayNightChange);
    }

    private void OnClockCycleUpdate(IClockState state)
    {
        Show(state.IsDay, state.NormalizedCycleProgress);
        if (Clock.BegunTurn < 0)
        {
            Scenery.SkipFade();
        }
    }

    private void OnDayNightChange(IClockState state)
    {
        if (Clock.BegunTurn >= 0)
        {
            StartTask(Turn(state.IsDay));
        }
    }

    private IEnumerator Turn(bool isDay)
    {
        var effects = GameEngine.Module<IVfxModule>();
        // Half the first row's length across and one row's depth past the last: 14 tiles by 10
        // rows give (7, 0, 10), before the scenery's transform is applied.
        var behindBoard = Scenery.Transform.ToWorld(new Vector3(Scenery.Rows[0].Length / 2f, 0, Scenery.Rows.Length));
        effects.SpawnVfx(behindBoard, isDay ? sunrise : moonrise, new VfxArguments { PlayOnce = true });

        // The scenery sets the wave off in its own turn.
        do
        {
            // Yields at least once, and gives up when the light stops changing, so a change
            // without a wave does not keep the task waiting.
            yield return null;
        }
        while (Scenery is { IsLightChanging: true, Fade.Wave: null });

        if (Scenery.Fade.Wave is not { } wave)
        {
            yield break;
        }

        var crest = effects.SpawnVfx(wave.Start, isDay ? dayCrest : nightCrest, new VfxArguments { RotationOffset = Rotations.ToDegrees(Rotations.Look(wave.End - wave.Start)) });
        // The fade is read afresh each frame; the crest goes when its fraction reaches 1 or the
        // wave is gone.
        while (Scenery.Fade is { Wave: not null, Fraction: < 1 and var time })
        {
            crest.Position = wave.Front(time);
            yield return null;
        }

        crest.Dispose();
    }
}
