using System.Diagnostics;
using Fennow.Protocol.Backend.Account;
using Fennow.Server.Hosting;

namespace Fennow.Server.Tests.Hosting;

/// <summary>The program itself, started as a host does.</summary>
public class HostProgramTests
{
    [Fact]
    public async Task A_host_in_a_fresh_home_keeps_its_accounts_there_and_ends_in_order()
    {
        // Windows has no such signals, and finds its folders by no variable.
        if (OperatingSystem.IsWindows())
        {
            return;
        }

        var home = Directory.CreateTempSubdirectory("fennow-test-");
        try
        {
            AccountDto account = new();
            await ServeAsync(home, async client => account = (await client.LogInAsync()).accounts["GAME"]);
            // Any other program may make that folder.
            home.CreateSubdirectory(".local/share");
            await ServeAsync(home, async client => Assert.Equal(account.accountId, (await client.LogInAsync(account)).accounts["GAME"].accountId));
        }
        finally
        {
            home.Delete(recursive: true);
        }
    }

    private static async Task ServeAsync(DirectoryInfo home, Func<TestClient, Task> visit)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(ServicesHost).Assembly.Location, "--port", "0"])
        {
            WorkingDirectory = home.FullName,
            RedirectStandardOutput = true,
            Environment = { ["HOME"] = home.FullName, ["XDG_DATA_HOME"] = null },
        };
        using var host = Process.Start(start)!;
        try
        {
            var address = (await host.StandardOutput.ReadLineAsync())!.Split(' ')[^1];
            await visit(new TestClient(address));

            // The shell's own: a bare Debian has no such program.
            Process.Start("sh", ["-c", $"kill {host.Id}"]).Dispose();
            await host.WaitForExitAsync();
            Assert.Equal(0, host.ExitCode);
        }
        finally
        {
            host.Kill();
        }
    }
}
