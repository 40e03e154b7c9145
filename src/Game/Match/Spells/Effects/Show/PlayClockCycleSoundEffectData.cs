/*
 * Pairs the settings of a day and a night sound with the handler that picks between them by the
 * clock.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Plays one sound by day and another by night.</summary>
public sealed class PlayClockCycleSoundEffectData : SpellEffectData<PlayClockCycleSoundEffect>
{
    /// <summary>
    /// Neither sound stands in for the other: one left unset is still passed on as Invalid in its
    /// half of the cycle.
    /// </summary>
    public SoundId DaySoundId { get; init; } = SoundId.Invalid;

    public SoundId NightSoundId { get; init; } = SoundId.Invalid;

    public SoundArguments Args { get; init; } = new();
}

public sealed class PlayClockCycleSoundEffect : InstantSpellEffect<PlayClockCycleSoundEffectData>
{
    protected override void Apply(PlayClockCycleSoundEffectData data, SpellEffectArgs args)
    {
        // Asked anew at each play, so one definition serves both halves.
        var isDay = GamePlayEngine.Module<IClockModule>().EffectiveState.IsDay;
        GameEngine.Module<ISoundModule>().PlaySound(isDay ? data.DaySoundId : data.NightSoundId, data.Args);
    }
}
