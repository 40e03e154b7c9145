using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Music;

/// <summary>Plays tracks side by side, one of them heard at a time.</summary>
public interface IMusicModule : IBaseModule
{
    /// <param name="targetIndex">The track that is heard.</param>
    void PlayMusic(SoundId[] parallelTracks, int targetIndex, bool resetVolume);

    void CrossFade(int targetIndex, float fadeDuration);
}
