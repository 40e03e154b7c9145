using Fennow.Engine.Objects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>Sounds when the button beside it is clicked. Every Button element has one; <c>clickSound=""</c> silences it.</summary>
public sealed class ButtonSfx : Component
{
    [SoundName]
    public SoundId ClickSound { get; set; } = new("SFX_Button_Generic");

    protected override void OnCreated() => Get<UButton>()?.Click += OnClick;

    protected override void OnDestroyed() => Get<UButton>()?.Click -= OnClick;

    /// <summary>Were it public, a button's <c>click="OnClick"</c> would find it before the method that is meant.</summary>
    private void OnClick() => InterfaceSounds.Play(ClickSound);
}
