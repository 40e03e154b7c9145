/*
 * Checks how BuildInfo reads its name=value lines, which values may be missing and which texts it
 * refuses with a FormatException.
 */
using Fennow.Game.Backend;
using Fennow.Game.Core;

namespace Fennow.Game.Tests.Backend;

public class BuildInfoTests
{
    /// <summary>
    /// Names ignore case but not spaces, and the last line of a name wins. The value is the piece
    /// between the first and the second equals sign, with spaces and the carriage return kept, so
    /// a=b gives a. Empty and unknown lines are passed over.
    /// </summary>
    [Theory]
    [InlineData("SERVER=abc", "abc")]
    [InlineData("server=first\nserver=last", "last")]
    [InlineData("server=a=b", "a")]
    [InlineData("server= a \r", " a \r")]
    [InlineData("server=", "")]
    [InlineData(" server=abc\n#server=abc\n\nunknown", null)]
    public void Lines_are_taken_as_they_stand(string lines, string? server) =>
        Assert.Equal(server, new BuildInfo("useragent=Client\n" + lines).ServerUrl);

    [Fact]
    public void Only_the_user_agent_is_needed()
    {
        var info = new BuildInfo("useragent=Client/{1} on {0}");

        // {0} is filled with the platform and {1} with the version. Of the missing values two
        // become empty and the source of the bundles null.
        Assert.Equal(($"Client/{Installation.Version} on Android", "", "", null), (info.UserAgent, info.GameServer, info.AppId, info.CustomAssetbundleSource));
    }

    [Fact]
    public void The_services_are_told_the_true_version()
    {
        using var game = new TestGame();

        Assert.Contains($"/{Installation.Version} ", new BuildInfo().UserAgent);
    }

    /// <summary>
    /// The user agent must be there, and a known name needs its equals sign, though an unknown word
    /// without one is accepted.
    /// </summary>
    [Theory]
    [InlineData("server=abc")]
    [InlineData("useragent=Client\nserver")]
    public void A_malformed_file_is_a_fault_of_the_build(string text) => Assert.Throws<FormatException>(() => new BuildInfo(text));
}
