using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Toolkit.Animations;

/// <summary>Lets a clip play a sound. It is silent until the game has started.</summary>
public sealed class AnimationTriggerSfx : Component
{
    public void PlaySfx(string sound)
    {
        if (GameEngine.IsInitialized)
        {
            GameEngine.Module<ISoundModule>().PlaySound(new SoundId(sound));
        }
    }
}
