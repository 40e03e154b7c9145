using System.Collections;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Effects;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>The settings of a visual effect that may look different at night.</summary>
public abstract class DayNightVfxEffectData<THandler> : SpellEffectData<THandler>
    where THandler : BaseSpellEffect, new()
{
    public VfxId VfxId { get; init; } = VfxId.Invalid;

    /// <summary>Shown at night instead, when there is one.</summary>
    public VfxId NightVfxId { get; init; } = VfxId.Invalid;

    public EVfxWaitMode WaitMode { get; init; }

    public VfxArguments VfxArguments { get; init; } = new();

    /// <summary>Over an area, by how much each step further out comes later.</summary>
    public float SecondsPerTile { get; init; }

    /// <summary>For a tile so many steps from where the effect begins.</summary>
    public VfxArguments ArgumentsAt(int steps) => VfxArguments with { DelayBeforeActivation = VfxArguments.DelayBeforeActivation + (steps * SecondsPerTile) };

    public VfxId ChooseVfx() => NightVfxId != VfxId.Invalid && !GamePlayEngine.Module<IClockModule>().EffectiveState.IsDay ? NightVfxId : VfxId;

    /// <summary>Lasts until the effect is over where <see cref="WaitMode"/> asks for that, and no time otherwise.</summary>
    public IEnumerator WaitFor(VfxObject vfx)
    {
        while (WaitMode == EVfxWaitMode.WaitEnding && !vfx.IsDisposeCompleted)
        {
            yield return null;
        }
    }
}
