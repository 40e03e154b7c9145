using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework;

/// <summary>The one way from widgets to the sound module. They also run before it is ready, and then stay silent.</summary>
internal static class InterfaceSounds
{
    private static ISoundModule? Module => GameEngine.IsInitialized ? GameEngine.FindModule<ISoundModule>() : null;

    public static void Play(SoundId sound)
    {
        if (sound.IsValid)
        {
            Module?.PlaySound(sound);
        }
    }

    public static void Stop(SoundId sound)
    {
        if (sound.IsValid)
        {
            Module?.StopSoundGroup(sound);
        }
    }
}
