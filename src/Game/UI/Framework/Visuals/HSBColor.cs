using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Visuals;

/// <summary>
/// Tints one graphic: saturation 0 greys it out, brightness 0.5 darkens it. Every change shows at once, whether code or
/// an animation makes it.
/// </summary>
public sealed class HSBColor : Component
{
    private ColorShift shift = ColorShift.None;

    /// <summary>That of its own object when not set.</summary>
    public Graphic? TargetGraphic { get; set; }

    public float Hue
    {
        get => shift.Hue;
        set => Show(shift with { Hue = value });
    }

    public float Saturation
    {
        get => shift.Saturation;
        set => Show(shift with { Saturation = value });
    }

    public float Brightness
    {
        get => shift.Brightness;
        set => Show(shift with { Brightness = value });
    }

    public Color BaseColor
    {
        get => Graphic?.Color ?? Color.White;
        set => Graphic?.Color = value;
    }

    private Graphic? Graphic => TargetGraphic ?? Get<Graphic>();

    /// <summary>Gives the graphic all three values again.</summary>
    public void UpdateShaderValues() => Show(shift);

    protected override void OnCreated() => UpdateShaderValues();

    private void Show(ColorShift value)
    {
        shift = value;
        Graphic?.Shift = value;
    }
}
