using System.Diagnostics;
using System.Runtime.InteropServices;
using Fennow.Game.Core;

// The tests of this file are the longest.
[assembly: TestCollectionOrderer("Fennow.Game.Tests.WholeClassesFirst", "Fennow.Game.Tests")]

namespace Fennow.Desktop.Tests;

public class ProgramTests
{
    [Theory]
    [InlineData("--timed")]
    [InlineData("--timed --screen gallery --size 720x1280")]
    public async Task The_program_opens_its_window_shows_a_frame_and_ends_without_a_complaint(string options)
    {
        var (exitCode, output, errors) = await RunHere(typeof(FrameRenderer), options.Split(' '));

        Assert.True(exitCode == 0, errors);
        Assert.DoesNotContain("Error:", errors);
        Assert.Contains("first frame", output);
    }

    [Fact]
    public async Task A_new_player_clicks_their_way_from_the_terms_to_a_won_match_and_back_to_the_hub()
    {
        var (exitCode, output, errors) = await RunHere(typeof(NewPlayer), []);

        // The services inside write there what has failed.
        Assert.True(exitCode == 0 && !errors.Contains("Exception"), output + errors);
    }

    [Fact]
    public async Task A_display_that_leads_nowhere_is_named_and_ends_the_program()
    {
        // Only Linux finds its screen by a variable.
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        var (exitCode, _, errors) = await RunHere(typeof(FrameRenderer), ["--timed"], ("DISPLAY", ":4711"), ("WAYLAND_DISPLAY", "nowhere"), ("SDL_VIDEODRIVER", null));

        Assert.Equal(1, exitCode);
        Assert.Contains("There is no screen at DISPLAY=:4711", errors);
    }

    [Fact]
    public async Task A_published_game_starts_from_its_folder_alone()
    {
        var system = OperatingSystem.IsWindows() ? "win" : OperatingSystem.IsMacOS() ? "osx" : "linux";
        var runtime = $"{system}-{RuntimeInformation.OSArchitecture.ToString().ToLowerInvariant()}";
        var folder = Directory.CreateTempSubdirectory("fennow-test-");
        try
        {
            // Without machine code and the checks of style, which take as long again and change nothing here. Other tests read the
            // content meanwhile.
            var (published, said, _) = await Run("dotnet", [
                "publish", Path.Combine(Installation.Root, "src", "Desktop"), "--runtime", runtime, "--self-contained", "--output", folder.FullName,
                "--disable-build-servers", "-property:PublishReadyToRun=false", "-property:RunAnalyzers=false", "-property:ContentIsBuilt=true"]);
            Assert.True(published == 0, said);

            var program = Path.Combine(folder.FullName, "Fennow.Desktop");
            (string, string?)[] bare = [("PATH", ""), ("DOTNET_ROOT", null)];
            var (exitCode, output, errors) = await Run(program, ["--timed"], bare);
            var help = await Run(program, ["--help"], bare);
            Directory.Delete(Path.Combine(folder.FullName, "artifacts", "content", "fonts"), recursive: true);
            var incomplete = await Run(program, ["--timed"], bare);

            Assert.True(exitCode == 0 && !errors.Contains("Error:"), errors);
            Assert.Contains("first frame", output);
            Assert.Contains("--server", help.Output);
            // A player would get a message box, for which a measured start must not wait.
            Assert.NotEqual(0, incomplete.ExitCode);
            Assert.Contains("fonts.json", incomplete.Errors);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static Task<(int ExitCode, string Output, string Errors)> RunHere(Type among, string[] words, params (string Name, string? Value)[] variables) =>
        Run("dotnet", [among.Assembly.Location, .. words], variables);

    private static async Task<(int ExitCode, string Output, string Errors)> Run(string file, string[] words, params (string Name, string? Value)[] variables)
    {
        var start = new ProcessStartInfo(file, words) { RedirectStandardOutput = true, RedirectStandardError = true };
        Array.ForEach(variables, variable => start.Environment[variable.Name] = variable.Value);
        using var program = Process.Start(start)!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(10));
        using var ending = patience.Token.Register(program.Kill);

        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, said[0], said[1]);
    }
}
