/*
 * Checks on a bare platform with a French device that BuiltIn.AddTo alone supplies the start-up's
 * texts, in the device's language, and its colours.
 */
using Fennow.Engine;
using Fennow.Game.StartUp;

namespace Fennow.Game.Tests.StartUp;

public class BuiltInTests
{
    [Fact]
    public void Texts_and_colours_of_the_start_up_need_no_content()
    {
        var platform = new Platform(new ManualClock(), new Device { SystemLanguage = "fr" });

        BuiltIn.AddTo(platform);

        Assert.Equal("Réessayer", platform.Texts["General/Boot/retry"]);
        Assert.True(platform.Theme.Palette.TryRead("ivory", out _));
    }
}
