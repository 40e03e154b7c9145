/*
 * Reads the clock's effective state when the effect is played, not when the spell is defined, and
 * passes the matching sound to the sound module with arguments shared by day and night.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Sound;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <inheritdoc cref="PlayClockCycleSoundEffectData"/>
public sealed class PlayClockCycleSoundEffect : InstantSpellEffect<PlayClockCycleSoundEffectData>
{
    protected override void Apply(PlayClockCycleSoundEffectData data, SpellEffectArgs args)
    {
        var isDay = GamePlayEngine.Module<IClockModule>().EffectiveState.IsDay;
        GameEngine.Module<ISoundModule>().PlaySound(isDay ? data.DaySoundId : data.NightSoundId, data.Args);
    }
}
