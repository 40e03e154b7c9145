namespace Fennow.Desktop.StartUp;

/// <summary>One player's folder on this machine. Only one program at a time has it open.</summary>
internal sealed class Profile : IDisposable
{
    public const string DefaultName = "default";

    /// <summary>So long a game that was just closed, or killed, may still hold its player's folder.</summary>
    public const int ClosingMs = 4000;

    private const int PauseMs = 100;

    private static readonly IReadOnlyList<string> loopbackNames = ["127.0.0.1", "localhost", "[::1]"];

    private readonly string folder;

    /// <summary>The system lets go of it however the program ends. A temporary profile needs none.</summary>
    private readonly FileStream? playing;

    private Profile(string folder, FileStream? playing) => (this.folder, this.playing) = (folder, playing);

    public string PreferencesFile => Path.Combine(folder, "preferences.json");

    /// <summary>Where the services inside the program keep this player's account.</summary>
    public string ServicesFolder => Path.Combine(folder, "services");

    /// <param name="patienceMs">For another program to close it.</param>
    /// <returns>Null when it cannot be written or another program has it open; the complaint then says which.</returns>
    public static Profile? Open(string folder, out string complaint, int patienceMs = 0)
    {
        var isWritable = false;
        complaint = "";
        try
        {
            Directory.CreateDirectory(folder);
            // The lock of an earlier run proves nothing: it opens in a folder that takes no new file.
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            isWritable = true;
            return new Profile(folder, Lock(Path.Combine(folder, "playing.lock"), patienceMs));
        }
        catch (IOException) when (isWritable)
        {
            var player = Path.GetFileName(folder);
            complaint = $"Fennow is already open{(player == DefaultName ? "" : $" for the player \"{player}\"")}.";
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            complaint = $"Fennow cannot save in {folder}: see that you may write there and that the disk has room.";
            return null;
        }
    }

    public bool IsTemporary => playing is null;

    /// <summary>One that goes with all it holds when it is disposed of.</summary>
    public static Profile Temporary() => new(Directory.CreateTempSubdirectory("fennow-").FullName, playing: null);

    /// <summary>What the game saves belongs to one host, so that a visit elsewhere never touches the account at home.</summary>
    /// <param name="server">None for the services inside the program.</param>
    public string SaveFolder(Uri? server)
    {
        if (server is null)
        {
            return Path.Combine(folder, "home");
        }

        // All names of this machine are one host. A folder that one of them has already holds an account, and stays in use.
        return server.IsLoopback
            ? loopbackNames.Prepend(server.Host).Select(Visit).FirstOrDefault(Directory.Exists, Visit(loopbackNames[0]))
            : Visit(server.Host);

        string Visit(string host) => Path.Combine(folder, "visits", Uri.EscapeDataString($"{host}_{server.Port}{server.AbsolutePath.TrimEnd('/')}"));
    }

    public void Dispose()
    {
        if (playing is null)
        {
            Directory.Delete(folder, recursive: true);
        }

        playing?.Dispose();
    }

    private static FileStream Lock(string file, int patienceMs)
    {
        for (var waitedMs = 0; ; waitedMs += PauseMs)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waitedMs < patienceMs)
            {
                Thread.Sleep(PauseMs);
            }
        }
    }
}
