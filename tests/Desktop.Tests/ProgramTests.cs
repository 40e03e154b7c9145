using System.Diagnostics;

namespace Fennow.Desktop.Tests;

public class ProgramTests
{
    [Theory]
    [InlineData("--timed")]
    [InlineData("--timed --screen gallery --size 720x1280")]
    public async Task The_program_opens_its_window_shows_a_frame_and_ends_without_a_complaint(string options)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(FrameRenderer).Assembly.Location, .. options.Split(' ')]) { RedirectStandardOutput = true, RedirectStandardError = true };
        using var program = Process.Start(start)!;
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(2));
        using var ending = patience.Token.Register(program.Kill);

        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();

        Assert.True(program.ExitCode == 0, said[1]);
        Assert.DoesNotContain("Error:", said[1]);
        Assert.Contains("first frame", said[0]);
    }
}
