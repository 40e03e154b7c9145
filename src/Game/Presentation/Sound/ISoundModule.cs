using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>
/// Plays every sound of the game. Each way of playing returns the sound's object at once, or nothing when the play is
/// refused; <c>onSoundReady</c> gets that object just before it starts.
/// </summary>
public interface ISoundModule : IBaseModule
{
    /// <summary>In percent; 100 until it is set.</summary>
    int GetVolumeModifier(ESoundType type);

    /// <summary>Sounds that play take it up when their volume is next worked out.</summary>
    void SetVolumeModifier(ESoundType type, int modifier);

    IEnumerator PreloadSoundBank(SoundBankId bankId);

    void UnloadSoundBank(SoundBankId bankId);

    /// <summary>On the last active object of that name at or below the parent, with which the sound ends.</summary>
    SoundObject? PlaySound(SceneObject? parent, string childName, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null);

    SoundObject? PlaySound(SceneObject? parent, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null);

    SoundObject? PlaySound(SceneObject? parent, string childName, string soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null);

    SoundObject? PlaySound(Vector3 position, SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null);

    SoundObject? PlaySound(SoundId soundId, SoundArguments? args = null, Action<SoundObject>? onSoundReady = null);

    SoundObject? PlaySound(string soundId, Action<SoundObject>? onSoundReady = null);

    /// <summary>Stops all that plays under this id.</summary>
    void StopSoundGroup(SoundId soundId);

    void UpdatePlayingSounds();

    /// <summary>In percent; the volume of effects is also that of the ambiance.</summary>
    void InitializeFromSaveGame(int musicVolume, int sfxVolume);
}
