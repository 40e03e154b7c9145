/*
 * Runs the program and its commands as separate processes through ProgramRun and judges them by
 * exit code and by what they write. For the program, a type names the assembly beside the tests
 * that dotnet starts; the commands are started by their path. Exceptions in the child do not reach
 * the tests, so where success is expected its error text becomes the failure message.
 */
using Fennow.Game.Core;

// The tests of this file and those of the published game are the longest.
[assembly: TestCollectionOrderer(typeof(Fennow.Game.Tests.WholeClassesFirst))]

namespace Fennow.Desktop.Tests;

public class ProgramTests
{
    [Theory]
    [InlineData("--timed")]
    [InlineData("--timed --screen gallery --size 720x1280")]
    public async Task The_program_opens_its_window_shows_a_frame_and_ends_without_a_complaint(string options)
    {
        var (exitCode, output, errors) = await ProgramRun.Of(typeof(FrameRenderer), options.Split(' '));

        Assert.True(exitCode == 0, errors);
        // The exit code alone is not enough, as a program can write an error and still end with 0.
        Assert.DoesNotContain("Error:", errors);
        Assert.Contains("first frame", output);
    }

    [Fact]
    public async Task A_new_player_clicks_their_way_from_the_terms_to_a_won_match_and_back_to_the_hub()
    {
        var (exitCode, output, errors) = await ProgramRun.Of(typeof(NewPlayer), [NewPlayer.Word]);

        // The services inside write there what has failed.
        Assert.True(exitCode == 0 && !errors.Contains("Exception") && !errors.Contains("Warning:"), output + errors);
    }

    [Theory]
    [InlineData("play")]
    [InlineData("serve")]
    public async Task A_command_works_through_a_link(string command)
    {
        // Without bash there are no commands.
        if (OperatingSystem.IsWindows())
        {
            // The test then counts as passed without having checked anything.
            return;
        }

        // The link lies alone in its folder, so a command that looked for its files beside the
        // link would find none.
        var folder = Directory.CreateTempSubdirectory("fennow-test-");
        var link = File.CreateSymbolicLink(Path.Combine(folder.FullName, command), Path.Combine(Installation.Root, command));
        var (exitCode, output, errors) = await ProgramRun.Of(link.FullName, ["--help"]);
        // Deleting before the assertions leaves nothing behind when one fails. Only the link goes,
        // not the command it points to.
        folder.Delete(recursive: true);

        Assert.True(exitCode == 0, errors);
        Assert.Contains("The options:", output);
    }

    [Fact]
    public async Task A_screenshot_that_cannot_be_written_ends_the_program_with_the_reason()
    {
        // The path of an existing file serves as the folder, so nothing can be written below it.
        var noFolder = typeof(FrameRenderer).Assembly.Location;

        var (exitCode, _, errors) = await ProgramRun.Of(typeof(FrameRenderer), ["--screen", "gallery", "--screenshot", Path.Combine(noFolder, "gallery.png")]);

        Assert.Equal(1, exitCode);
        Assert.Contains("The screenshot cannot be saved: ", errors);
        Assert.Contains(noFolder, errors);
    }

    [Fact]
    public async Task A_display_that_leads_nowhere_is_named_and_ends_the_program()
    {
        // Only Linux finds its screen by a variable.
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        // The null keeps a video driver set for the test run from being handed on and making the
        // two false displays irrelevant.
        var (exitCode, _, errors) = await ProgramRun.Of(typeof(FrameRenderer), ["--timed"], ("DISPLAY", ":4711"), ("WAYLAND_DISPLAY", "nowhere"), ("SDL_VIDEODRIVER", null));

        Assert.Equal(1, exitCode);
        Assert.Contains("There is no screen at DISPLAY=:4711", errors);
    }
}
