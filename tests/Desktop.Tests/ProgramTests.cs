using System.Diagnostics;

namespace Fennow.Desktop.Tests;

public class ProgramTests
{
    [Theory]
    [InlineData("--timed")]
    [InlineData("--timed --screen gallery --size 720x1280")]
    public async Task The_program_opens_its_window_shows_a_frame_and_ends_without_a_complaint(string options)
    {
        var (exitCode, output, errors) = await Run(typeof(FrameRenderer), options.Split(' '));

        Assert.True(exitCode == 0, errors);
        Assert.DoesNotContain("Error:", errors);
        Assert.Contains("first frame", output);
    }

    [Fact]
    public async Task A_new_player_clicks_their_way_from_the_terms_to_a_won_match_and_back_to_the_hub()
    {
        var (exitCode, output, errors) = await Run(typeof(NewPlayer), []);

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

        var (exitCode, _, errors) = await Run(typeof(FrameRenderer), ["--timed"], ("DISPLAY", ":4711"), ("WAYLAND_DISPLAY", "nowhere"), ("SDL_VIDEODRIVER", null));

        Assert.Equal(1, exitCode);
        Assert.Contains("there is no screen at DISPLAY=:4711", errors);
    }

    private static async Task<(int ExitCode, string Output, string Errors)> Run(Type among, string[] words, params (string Name, string? Value)[] variables)
    {
        var start = new ProcessStartInfo("dotnet", [among.Assembly.Location, .. words]) { RedirectStandardOutput = true, RedirectStandardError = true };
        Array.ForEach(variables, variable => start.Environment[variable.Name] = variable.Value);
        using var program = Process.Start(start)!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(4));
        using var ending = patience.Token.Register(program.Kill);

        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, said[0], said[1]);
    }
}
