/*
 * Checks easing curves at single points, calling each by its name through reflection, so a row
 * must spell the method exactly.
 */
using Fennow.Game.Core.Easing;

namespace Fennow.Game.Tests.Core.Easing;

public sealed class TweenFunctionsTests
{
    /// <summary>
    /// Values outside 0 to 1 are deliberate: linear stops at 10, while easeInQuad goes on to 10 *
    /// 1.5 * 1.5 = 22.5. Clerp takes the short way round a circle without wrapping, so 350 to 10 is
    /// halfway at 360.
    /// </summary>
    [Theory]
    [InlineData("linear", 0, 10, 1.5, 10)]
    [InlineData("easeInQuad", 0, 10, 1.5, 22.5)]
    [InlineData("easeOutQuad", 2, 6, 0.5, 5)]
    [InlineData("easeInOutCubic", 0, 1, 0.75, 0.9375)]
    [InlineData("easeOutSine", 0, 1, 0.5, 0.70711)]
    [InlineData("easeInExpo", 0, 1, 0, 0.00098)]
    [InlineData("easeOutBounce", 0, 1, 0.5, 0.76563)]
    [InlineData("easeInBounce", 0, 1, 0.1, 0.01188)]
    [InlineData("easeOutBack", 0, 1, 0.5, 1.0877)]
    [InlineData("easeInOutBack", 0, 1, 0.25, -0.09968)]
    [InlineData("easeOutElastic", 0, 1, 0.15, 1.35355)]
    [InlineData("easeOutElastic", 0, 1, -0.5, 17)]
    [InlineData("easeInOutElastic", 0, 1, 0.575, 1.17678)]
    [InlineData("easeInElastic", 3, 7, 1, 7)]
    [InlineData("clerp", 350, 10, 0.5, 360)]
    [InlineData("clerp", 10, 350, 0.5, 0)]
    [InlineData("spring", 0, 1, 0.5, 1.05101)]
    public void Curves_pass_through_their_known_points(string curve, float start, float end, float value, float expected) =>
        Assert.Equal(expected, (float)typeof(TweenFunctions).GetMethod(curve)!.Invoke(null, [start, end, value])!, tolerance: 0.001f);
}
