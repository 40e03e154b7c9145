namespace Fennow.Engine.UI;

/// <summary>
/// Turns the hue (1 is once around), then multiplies saturation (0 is grey) and brightness.
/// </summary>
public readonly record struct ColorShift(float Hue, float Saturation, float Brightness)
{
    public static ColorShift None => new(0, 1, 1);

    public static ColorShift Lerp(ColorShift from, ColorShift to, float fraction) => new(
        float.Lerp(from.Hue, to.Hue, fraction),
        float.Lerp(from.Saturation, to.Saturation, fraction),
        float.Lerp(from.Brightness, to.Brightness, fraction));

    public ColorShift Then(ColorShift next) => new(Hue + next.Hue, Saturation * next.Saturation, Brightness * next.Brightness);

    /// <summary>How what cannot be used now looks.</summary>
    public static ColorShift NotNow => new(0, 0, 0.72f);
}
