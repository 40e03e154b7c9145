using Curves = Fennow.Game.Core.Easing.TweenFunctions;

namespace VorlixTools.Utils;

/// <summary>The game's easing curves under the names that tools use. Here the elastic ones rest before the start.</summary>
public static class TweenFunctions
{
    public static float Linear(float start, float end, float value) => Curves.linear(start, end, value);

    public static float Clerp(float start, float end, float value) => Curves.clerp(start, end, value);

    public static float Spring(float start, float end, float value) => Curves.spring(start, end, value);

    public static float EaseInQuad(float start, float end, float value) => Curves.easeInQuad(start, end, value);

    public static float EaseOutQuad(float start, float end, float value) => Curves.easeOutQuad(start, end, value);

    public static float EaseInOutQuad(float start, float end, float value) => Curves.easeInOutQuad(start, end, value);

    public static float EaseInCubic(float start, float end, float value) => Curves.easeInCubic(start, end, value);

    public static float EaseOutCubic(float start, float end, float value) => Curves.easeOutCubic(start, end, value);

    public static float EaseInOutCubic(float start, float end, float value) => Curves.easeInOutCubic(start, end, value);

    public static float EaseInQuart(float start, float end, float value) => Curves.easeInQuart(start, end, value);

    public static float EaseOutQuart(float start, float end, float value) => Curves.easeOutQuart(start, end, value);

    public static float EaseInOutQuart(float start, float end, float value) => Curves.easeInOutQuart(start, end, value);

    public static float EaseInQuint(float start, float end, float value) => Curves.easeInQuint(start, end, value);

    public static float EaseOutQuint(float start, float end, float value) => Curves.easeOutQuint(start, end, value);

    public static float EaseInOutQuint(float start, float end, float value) => Curves.easeInOutQuint(start, end, value);

    public static float EaseInSine(float start, float end, float value) => Curves.easeInSine(start, end, value);

    public static float EaseOutSine(float start, float end, float value) => Curves.easeOutSine(start, end, value);

    public static float EaseInOutSine(float start, float end, float value) => Curves.easeInOutSine(start, end, value);

    public static float EaseInExpo(float start, float end, float value) => Curves.easeInExpo(start, end, value);

    public static float EaseOutExpo(float start, float end, float value) => Curves.easeOutExpo(start, end, value);

    public static float EaseInOutExpo(float start, float end, float value) => Curves.easeInOutExpo(start, end, value);

    public static float EaseInCirc(float start, float end, float value) => Curves.easeInCirc(start, end, value);

    public static float EaseOutCirc(float start, float end, float value) => Curves.easeOutCirc(start, end, value);

    public static float EaseInOutCirc(float start, float end, float value) => Curves.easeInOutCirc(start, end, value);

    public static float EaseInBounce(float start, float end, float value) => Curves.easeInBounce(start, end, value);

    public static float EaseOutBounce(float start, float end, float value) => Curves.easeOutBounce(start, end, value);

    public static float EaseInOutBounce(float start, float end, float value) => Curves.easeInOutBounce(start, end, value);

    public static float EaseInBack(float start, float end, float value) => Curves.easeInBack(start, end, value);

    public static float EaseOutBack(float start, float end, float value) => Curves.easeOutBack(start, end, value);

    public static float EaseInOutBack(float start, float end, float value) => Curves.easeInOutBack(start, end, value);

    public static float EaseInElastic(float start, float end, float value) => Curves.easeInElastic(start, end, value);

    public static float EaseOutElastic(float start, float end, float value) =>
        value <= 0 ? start : Curves.easeOutElastic(start, end, value);

    public static float EaseInOutElastic(float start, float end, float value) =>
        value <= 0 ? start : Curves.easeInOutElastic(start, end, value);

    public static float Punch(float amplitude, float value) => Curves.punch(amplitude, value);
}
