using Fennow.Engine.Objects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Views;

/// <summary>Anywhere in a view: what is heard when its intro and its outro begin. The frame of the prompts has one.</summary>
public sealed class PromptSfx : Component
{
    [SoundName]
    public SoundId IntroSound { get; set; } = SoundId.Invalid;

    [SoundName]
    public SoundId OutroSound { get; set; } = SoundId.Invalid;

    public void PlayIntro() => InterfaceSounds.Play(IntroSound);

    public void PlayOutro() => InterfaceSounds.Play(OutroSound);
}
