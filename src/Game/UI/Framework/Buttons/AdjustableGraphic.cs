using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Buttons;

/// <summary>The two colours of a graphic inside a button: while the button can be used, and while it cannot.</summary>
public sealed class AdjustableGraphic : Component
{
    public Color ActiveColor { get; set; } = Color.White;

    public Color DisabledColor { get; set; } = Color.White.WithAlpha(0.5f);

    /// <summary>That of its own object when not set.</summary>
    public Graphic? AdjustedGraphic { get; set; }

    internal void Show(bool isActive) => (AdjustedGraphic ?? Get<Graphic>())?.Color = isActive ? ActiveColor : DisabledColor;
}
