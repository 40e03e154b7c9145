namespace Fennow.Engine.UI;

/// <summary>
/// Turns the hue (1 is once around), then multiplies saturation (0 is grey) and brightness.
/// </summary>
public readonly record struct ColorShift(float Hue, float Saturation, float Brightness)
{
    public static ColorShift None => new(0, 1, 1);

    /// <summary>How what cannot be used now looks.</summary>
    public static ColorShift NotNow => new(0, 0, 0.72f);
}
