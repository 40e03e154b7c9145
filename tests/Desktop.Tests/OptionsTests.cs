/*
 * Checks how Options.Read turns command line arguments into options, and that on bad input it
 * returns null with a complaint that tells what to write instead.
 */
namespace Fennow.Desktop.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void Every_option_is_read()
    {
        var options = Options.Read("--headless --profile Zora --server 127.0.0.1:7000 --language de --size 540x960 --screen gallery --screenshot a.png --wait 0.5".Split(' '), out _);

        // Compares whole objects, so an option that is read into the wrong property fails too.
        Assert.Equal(
            new Options { IsHeadless = true, Profile = "Zora", Server = new Uri("http://127.0.0.1:7000"), Language = "de", Size = (540, 960), Screen = "gallery", Screenshot = "a.png", Wait = 0.5 },
            options);
    }

    [Theory]
    [InlineData("192.168.1.20", "http://192.168.1.20:24710/")]
    [InlineData("[2001:db8::1]/", "http://[2001:db8::1]:24710/")]
    [InlineData("friend:80", "http://friend/")]
    [InlineData("http://friend", "http://friend/")]
    [InlineData("https://play.example", "https://play.example/")]
    public void A_host_without_scheme_and_port_is_asked_where_hosts_answer(string server, string address) =>
        Assert.Equal(address, Options.Read(["--server", server], out _)?.Server?.AbsoluteUri);

    /// <summary>
    /// A lone "--screen" or "--screenshot" stands for a missing value, and "0x960" is well formed
    /// but has no width.
    /// </summary>
    [Theory]
    [InlineData("--profile ../other", "letters, digits")]
    [InlineData("--server file:///etc", "address")]
    [InlineData("--language xx", "en, fr, de, es")]
    [InlineData("--size 540", "540x960")]
    [InlineData("--size 0x960", "540x960")]
    [InlineData("--screen galery", "Write gallery.")]
    [InlineData("--screen", "figures, ")]
    [InlineData("--screenshot", "file")]
    [InlineData("--fast", "no option --fast")]
    public void What_cannot_be_read_is_refused_with_what_to_write(string line, string remedy)
    {
        Assert.Null(Options.Read(line.Split(' '), out var complaint));
        Assert.Contains(remedy, complaint);
    }
}
