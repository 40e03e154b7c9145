/*
 * Holds a sound and its playing arguments; the sound stays Invalid unless it is set.
 */
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects;

/// <summary>Plays a sound.</summary>
public sealed class PlaySoundEffectData : BaseSpellEffectData
{
    public SoundId SoundId { get; init; } = SoundId.Invalid;

    public SoundArguments Args { get; init; } = new();
}
