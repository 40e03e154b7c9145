/*
 * Splits each sample into low, band and high parts that add up to the input; Tune has to come
 * before Next, and retuning keeps the state that Next carries along.
 */
namespace Fennow.ContentBuilder.Sounds.Synthesis;

/// <summary>A filter that stays steady while its frequency moves.</summary>
internal struct SweptFilter
{
    private double g, k, gain, one, two;
    public double Low, Band, High;

    public void Tune(double hertz, double q)
    {
        g = Math.Tan(Math.PI * Math.Clamp(hertz, 15, 19000) / Signal.Rate);
        k = 1 / q;
        gain = 1 / (1 + g * (g + k));
    }

    public void Next(double input)
    {
        var middle = gain * (one + g * (input - two));
        Low = two + g * middle;
        one = 2 * middle - one;
        two = 2 * Low - two;
        // Scaling by k holds the band's gain at 1 at the tuned frequency, whatever q is.
        Band = k * middle;
        High = input - Band - Low;
    }
}
