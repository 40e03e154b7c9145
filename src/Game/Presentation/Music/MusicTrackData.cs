using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Music;

/// <summary>A track of a piece of music.</summary>
public sealed class MusicTrackData
{
    public SoundId MusicSoundId { get; init; } = SoundId.Invalid;

    public EMusicType MusicType { get; init; }
}
