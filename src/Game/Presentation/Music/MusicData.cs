using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Music;

/// <summary>A piece of music: tracks that run side by side, one of them heard at a time.</summary>
public sealed class MusicData
{
    public IReadOnlyList<MusicTrackData> MusicTracks { get; init; } = [];

    public float CrossFadeDuration { get; init; }

    public SoundId[] GetPlayableTracks() => [.. MusicTracks.Select(track => track.MusicSoundId)];

    /// <summary>The place of the first track of this type; -1 when there is none.</summary>
    public int GetSoundIndex(EMusicType type) => MusicTracks.ToList().FindIndex(track => track.MusicType == type);
}
