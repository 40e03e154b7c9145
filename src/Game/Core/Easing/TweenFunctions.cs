/*
 * Computes eased values without keeping state. A public curve passes its value to a private shape,
 * directly for easing in or through Out or InOut, and Mix then lays the resulting fraction between
 * start and end. Shapes take and return fractions, where 0 means start and 1 means end, but some
 * go beyond that range on the way. A new family therefore needs just one ease-in shape and three
 * thin wrappers.
 */
using Fennow.Engine;

namespace Fennow.Game.Core.Easing;

/// <summary>
/// Curves from a start to an end while the value runs from 0 to 1. Only <see cref="linear"/> and <see cref="spring"/>
/// stop at the ends. Each family is one shape that eases in; easing out is that shape turned round. What the interface and
/// the figures share stands in <see cref="Ease"/>.
/// </summary>
public static class TweenFunctions
{
    private const float Overshoot = 1.70158f;
    private const float Period = 0.3f;

    public static float linear(float start, float end, float value) => Mix(start, end, Math.Clamp(value, 0, 1));

    /// <summary>Between two angles in degrees, the shorter way round. The result may leave 0 to 360.</summary>
    public static float clerp(float start, float end, float value) => (end - start) switch
    {
        < -180 => Mix(start, end + 360, value),
        > 180 => Mix(start, end - 360, value),
        _ => Mix(start, end, value),
    };

    public static float spring(float start, float end, float value)
    {
        var v = Math.Clamp(value, 0, 1);
        // The swing is 0 at both ends, since the sine is 0 at v = 0 and the power is 0 at v = 1.
        // In between it carries the curve past the end: v = 0.5 gives a fraction of about 1.05.
        var swing = MathF.Sin(v * MathF.PI * (0.2f + (2.5f * v * v * v))) * MathF.Pow(1 - v, 2.2f);
        return Mix(start, end, (swing + v) * (1 + (1.2f * (1 - v))));
    }

    public static float easeInQuad(float start, float end, float value) => Mix(start, end, Quad(value));

    public static float easeOutQuad(float start, float end, float value) => Mix(start, end, Out(Quad, value));

    public static float easeInOutQuad(float start, float end, float value) => Mix(start, end, InOut(Quad, value));

    public static float easeInCubic(float start, float end, float value) => Mix(start, end, Cubic(value));

    public static float easeOutCubic(float start, float end, float value) => Mix(start, end, Out(Cubic, value));

    public static float easeInOutCubic(float start, float end, float value) => Mix(start, end, InOut(Cubic, value));

    public static float easeInQuart(float start, float end, float value) => Mix(start, end, Quart(value));

    public static float easeOutQuart(float start, float end, float value) => Mix(start, end, Out(Quart, value));

    public static float easeInOutQuart(float start, float end, float value) => Mix(start, end, InOut(Quart, value));

    public static float easeInQuint(float start, float end, float value) => Mix(start, end, Quint(value));

    public static float easeOutQuint(float start, float end, float value) => Mix(start, end, Out(Quint, value));

    public static float easeInOutQuint(float start, float end, float value) => Mix(start, end, InOut(Quint, value));

    public static float easeInSine(float start, float end, float value) => Mix(start, end, Sine(value));

    public static float easeOutSine(float start, float end, float value) => Mix(start, end, Out(Sine, value));

    public static float easeInOutSine(float start, float end, float value) => Mix(start, end, InOut(Sine, value));

    public static float easeInExpo(float start, float end, float value) => Mix(start, end, Expo(value));

    public static float easeOutExpo(float start, float end, float value) => Mix(start, end, Out(Expo, value));

    public static float easeInOutExpo(float start, float end, float value) => Mix(start, end, InOut(Expo, value));

    public static float easeInCirc(float start, float end, float value) => Mix(start, end, Circ(value));

    public static float easeOutCirc(float start, float end, float value) => Mix(start, end, Out(Circ, value));

    public static float easeInOutCirc(float start, float end, float value) => Mix(start, end, InOut(Circ, value));

    public static float easeInBounce(float start, float end, float value) => Mix(start, end, Bounce(value));

    public static float easeOutBounce(float start, float end, float value) => Mix(start, end, Out(Bounce, value));

    public static float easeInOutBounce(float start, float end, float value) => Mix(start, end, InOut(Bounce, value));

    public static float easeInBack(float start, float end, float value) => Mix(start, end, Back(value));

    public static float easeOutBack(float start, float end, float value) => Mix(start, end, Out(Back, value));

    /// <summary>
    /// InOut halves the shape's height and with it the overshoot, hence the stronger variant here.
    /// </summary>
    public static float easeInOutBack(float start, float end, float value) => Mix(start, end, InOut(FarBack, value));

    public static float easeInElastic(float start, float end, float value) => Mix(start, end, Elastic(value));

    public static float easeOutElastic(float start, float end, float value) => Mix(start, end, Out(Elastic, value));

    public static float easeInOutElastic(float start, float end, float value) => Mix(start, end, InOut(Elastic, value));

    /// <summary>Swings around 0 and dies away.</summary>
    public static float punch(float amplitude, float value) =>
        value is 0 or 1 ? 0 : amplitude * MathF.Pow(2, -10 * value) * MathF.Sin(value * MathF.Tau / Period);

    /// <summary>
    /// Returns the end itself at 1, because start + (end - start) can miss it by a rounding error.
    /// </summary>
    private static float Mix(float start, float end, float fraction) => fraction == 1 ? end : start + ((end - start) * fraction);

    /// <summary>
    /// Turns the shape by half a circle about its centre: Quad at 0.25 becomes 1 - 0.75 * 0.75 =
    /// 0.4375.
    /// </summary>
    private static float Out(Func<float, float> shape, float t) => 1 - shape(1 - t);

    /// <summary>
    /// Plays the shape at double speed and half height, then the same turned round. With Quad, 0.25
    /// gives 0.125 and 0.75 gives 0.875; both halves meet at 0.5 for a shape that ends at 1.
    /// </summary>
    private static float InOut(Func<float, float> shape, float t) => t < 0.5f ? shape(2 * t) / 2 : 1 - (shape(2 - (2 * t)) / 2);

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => Ease.In(t);

    private static float Quart(float t) => t * t * t * t;

    private static float Quint(float t) => t * t * t * t * t;

    private static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    /// <summary>
    /// At t = 0 this is 2 to the power -10, about 0.001, and not quite 0.
    /// </summary>
    private static float Expo(float t) => MathF.Pow(2, 10 * (t - 1));

    /// <summary>
    /// Defined only for t from -1 to 1; beyond that the root is of a negative number and the result
    /// is NaN.
    /// </summary>
    private static float Circ(float t) => 1 - MathF.Sqrt(1 - (t * t));

    private static float Back(float t) => Back(t, Overshoot);

    private static float FarBack(float t) => Back(t, Overshoot * 1.525f);

    /// <summary>
    /// Turns Ease.Back round in the same way as Out does.
    /// </summary>
    private static float Back(float t, float overshoot) => 1 - Ease.Back(1 - t, overshoot);

    /// <summary>
    /// The quarter period puts a peak of the sine at t = 1. The ends are returned as they are,
    /// since Expo is not 0 at t = 0.
    /// </summary>
    private static float Elastic(float t) => t is 0 or 1 ? t : -Expo(t) * MathF.Sin((t - 1 - (Period / 4)) * MathF.Tau / Period);

    private static float Bounce(float t)
    {
        // Works on the time left, as a ball that drops and bounces ever lower, and is turned back
        // on return.
        var fall = 1 - t;
        // Each row is one arc: its middle in units of 1/2.75, and its lowest value. Middle and
        // height belong together, so that neighbouring arcs meet at 1. For t = 0.5 the scaled time
        // is 1.375, the second row applies, and the result is 1 - (0.015625 + 0.75) = 0.234375.
        var (middle, height) = (fall * 2.75f) switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        return 1 - ((7.5625f * Quad(fall - (middle / 2.75f))) + height);
    }
}
