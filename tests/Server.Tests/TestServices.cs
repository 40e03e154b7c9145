/*
 * Runs the whole server inside the test, on a temporary folder of its own. The object is also the
 * server's clock: time stands still until a test calls Pass. What the server logs gathers in a
 * list that must be empty at the end, so a test that expects an error has to call TakeLog.
 * RestartAsync keeps folder, options and clock, and exchanges just the host.
 */
using Fennow.Server.Hosting;
using Fennow.Server.Storage;

namespace Fennow.Server.Tests;

/// <summary>The services on a real socket, with a fresh database and a clock that the test moves.</summary>
public sealed class TestServices : TimeProvider, IAsyncDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fennow-services-").FullName;
    private readonly List<string> log = [];
    private ServicesHost? host;
    private ServicesOptions? options;
    private DateTimeOffset now = new(2030, 3, 6, 12, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Needs a running host. With port 0 the system picks a free port at each start, so a client
    /// made before a restart may hold an old address.
    /// </summary>
    public string Root => host!.Root;

    public string Folder => folder;

    public string DatabasePath => Path.Combine(folder, DatabaseFile.Name);

    internal Services Services => host!.Services;

    public static async Task<TestServices> StartAsync(string? settings = null, Func<ServicesOptions, ServicesOptions>? change = null)
    {
        var services = new TestServices();
        if (settings is not null)
        {
            await File.WriteAllTextAsync(Path.Combine(services.folder, "services.json"), settings);
        }

        // The fixed seed makes chance the same in each run.
        var options = new ServicesOptions(services.folder) { Port = 0, HasOffers = false, SkipsTutorial = true, Time = services, Random = new Random(7), Log = services.log.Add };
        services.options = change?.Invoke(options) ?? options;
        try
        {
            services.host = await ServicesHost.StartAsync(services.options);
            return services;
        }
        catch
        {
            // The caller gets no object to dispose of when the start fails, so the folder has to
            // be removed here.
            Directory.Delete(services.folder, recursive: true);
            throw;
        }
    }

    public override DateTimeOffset GetUtcNow() => now;

    /// <summary>
    /// Counts the same ticks as the clock, 10,000,000 a second as stated below, so measured spans
    /// follow Pass too.
    /// </summary>
    public override long GetTimestamp() => now.UtcTicks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Pass(TimeSpan time) => now += time;

    /// <summary>What was logged since the last call. A line that no test takes fails it.</summary>
    public string TakeLog()
    {
        var lines = string.Join('\n', log);
        log.Clear();
        return lines;
    }

    /// <param name="meanwhile">Is given the database's file while no host has it.</param>
    public async Task RestartAsync(Action<string>? meanwhile = null)
    {
        await StopAsync();
        meanwhile?.Invoke(DatabasePath);
        // When this throws, the host stays null, and the services can be restarted or disposed of
        // as usual.
        host = await ServicesHost.StartAsync(options!);
    }

    /// <summary>Logs in as a new player.</summary>
    public async Task<TestClient> JoinAsync()
    {
        var client = new TestClient(Root);
        await client.LogInAsync();
        return client;
    }

    public async ValueTask DisposeAsync()
    {
        // The host must let go of the database before the folder is deleted. The log is checked
        // last, so that a failed check leaves no folder behind.
        await StopAsync();
        Directory.Delete(folder, recursive: true);
        Assert.Empty(log);
    }

    private async Task StopAsync()
    {
        await (host?.DisposeAsync() ?? ValueTask.CompletedTask);
        host = null;
    }
}
