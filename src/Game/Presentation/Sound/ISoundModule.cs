using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Through which every sound of the game is played.</summary>
public interface ISoundModule
{
    void PlaySound(SoundId soundId);

    /// <summary>Stops every playing sound of that id's group.</summary>
    void StopSoundGroup(SoundId soundId);
}
