using System.Runtime.InteropServices;
using Fennow.Game.Core;

namespace Fennow.Desktop.Tests;

public class PublishedGameTests
{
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
            var (published, said, _) = await ProgramRun.Of("dotnet", [
                "publish", Path.Combine(Installation.Root, "src", "Desktop"), "--runtime", runtime, "--self-contained", "--output", folder.FullName,
                "--disable-build-servers", "-property:PublishReadyToRun=false", "-property:RunAnalyzers=false", "-property:ContentIsBuilt=true"]);
            Assert.True(published == 0, said);

            // As on a friend's machine, to the first screen that the player can use.
            var program = Path.Combine(folder.FullName, "Fennow.Desktop");
            (string, string?)[] bare = [("PATH", ""), ("DOTNET_ROOT", null), ("HOME", folder.CreateSubdirectory("home").FullName), ("XDG_DATA_HOME", null)];
            var screenshot = Path.Combine(folder.FullName, "start.png");
            var (exitCode, _, errors) = await ProgramRun.Of(program, ["--screenshot", screenshot], bare);
            var help = await ProgramRun.Of(program, ["--help"], bare);
            Directory.Delete(Path.Combine(folder.FullName, "artifacts", "content", "fonts"), recursive: true);
            var incomplete = await ProgramRun.Of(program, ["--timed"], bare);

            Assert.True(exitCode == 0 && File.Exists(screenshot), errors);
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
}
