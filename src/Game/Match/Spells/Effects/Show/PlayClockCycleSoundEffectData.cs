using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Plays one sound by day and another by night.</summary>
public sealed class PlayClockCycleSoundEffectData : SpellEffectData<PlayClockCycleSoundEffect>
{
    public SoundId DaySoundId { get; init; } = SoundId.Invalid;

    public SoundId NightSoundId { get; init; } = SoundId.Invalid;

    public SoundArguments Args { get; init; } = new();
}
