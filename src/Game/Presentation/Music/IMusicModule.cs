using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Music;

/// <summary>Plays tracks side by side, one of them heard at a time. Fades follow one another, in the order of their asking.</summary>
public interface IMusicModule : IBaseModule
{
    MusicModuleConfig Config { get; }

    /// <summary>Lets the tracks take up the music volume that the sound module has been given.</summary>
    void ApplyVolumeSettings(float volume);

    /// <param name="targetIndex">The track that is heard.</param>
    /// <param name="resetVolume">Otherwise the volume of the music before it carries over.</param>
    void PlayMusic(SoundId[]? parallelTracks, int targetIndex, bool resetVolume);

    void StopMusic();

    /// <param name="fadeDuration">In seconds; at once when not above 0.</param>
    void FadeVolume(float targetVolume, float fadeDuration);

    /// <param name="fadeDuration">In seconds; at once when not above 0.</param>
    void CrossFade(int targetIndex, float fadeDuration);

    /// <summary>Makes room for what must be heard: the music is quiet for so many seconds and comes back by itself, whatever fades meanwhile.</summary>
    void StepBack(float seconds);
}
