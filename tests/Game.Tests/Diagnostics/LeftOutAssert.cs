#undef ASSERT
using Assert = Fennow.Game.Diagnostics.Switched.Assert;

namespace Fennow.Game.Tests.Diagnostics;

/// <summary>An assert as a release build compiles it.</summary>
internal static class LeftOutAssert
{
    public static int ChecksMade()
    {
        var checks = 0;
        Assert.Critical(++checks < 0, $"after {++checks} checks");
        return checks;
    }
}
