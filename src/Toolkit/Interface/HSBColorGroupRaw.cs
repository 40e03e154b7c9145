using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;

namespace Fennow.Toolkit.Interface;

/// <summary>Tints several plain graphics together. It remembers nothing: what a call does not give is neutral again.</summary>
public sealed class HSBColorGroupRaw : Component
{
    public List<Graphic> Graphics { get; } = [];

    public void SetValues(float brightness, float hue, float saturation) => Show(new ColorShift(hue, saturation, brightness));

    public void SetBrightness(float value) => Show(ColorShift.None with { Brightness = value });

    public void SetHue(float value) => Show(ColorShift.None with { Hue = value });

    public void SetSaturation(float value) => Show(ColorShift.None with { Saturation = value });

    public void SetBaseColor(Color color)
    {
        Show(ColorShift.None);
        Graphics.ForEach(graphic => graphic.Color = color);
    }

    private void Show(ColorShift shift) => Graphics.ForEach(graphic => graphic.Shift = shift);
}
