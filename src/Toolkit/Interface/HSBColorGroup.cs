using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.Toolkit.Interface;

/// <summary>Tints several graphics together, each of which has its <see cref="HSBColor"/>.</summary>
public sealed class HSBColorGroup : Component
{
    public List<HSBColor> HsbColors { get; } = [];

    /// <summary>One of the values that <see cref="UpdateShaderValues"/> hands out.</summary>
    public float Hue { get; set; }

    /// <inheritdoc cref="Hue"/>
    public float Saturation { get; set; } = 1;

    /// <inheritdoc cref="Hue"/>
    public float Brightness { get; set; } = 1;

    public void SetValues(float brightness, float hue, float saturation) =>
        HsbColors.ForEach(color => (color.Brightness, color.Hue, color.Saturation) = (brightness, hue, saturation));

    public void SetBrightness(float value) => HsbColors.ForEach(color => color.Brightness = value);

    public void SetHue(float value) => HsbColors.ForEach(color => color.Hue = value);

    public void SetSaturation(float value) => HsbColors.ForEach(color => color.Saturation = value);

    public void SetBaseColor(Color value) => HsbColors.ForEach(color => color.BaseColor = value);

    /// <summary>Gives the group's own values to those that are active.</summary>
    public void UpdateShaderValues()
    {
        foreach (var color in HsbColors.Where(static color => color.Object.IsActive))
        {
            (color.Brightness, color.Hue, color.Saturation) = (Brightness, Hue, Saturation);
        }
    }
}
