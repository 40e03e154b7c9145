using System.Text.Json;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Saving;

/// <summary>
/// A file that is there whole, whatever happens while it is written. The version before the last one stays beside it
/// as "name.old", and a damaged one as "name.damaged".
/// </summary>
public readonly struct SaveFile(string path)
{
    private string Old => path + ".old";

    public bool Exists => File.Exists(path) || File.Exists(Old);

    /// <summary>Whether a save could be written there: the disk is not full, and the folder is the player's.</summary>
    public static bool HasRoomIn(string folder)
    {
        const int MoreThanAnySave = 1 << 16;
        try
        {
            Directory.CreateDirectory(folder);
            using var probe = File.Create(Path.Combine(folder, Path.GetRandomFileName()), bufferSize: 1, FileOptions.DeleteOnClose);
            probe.Write(new byte[MoreThanAnySave]);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Write(byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = path + ".new";
        using (var file = new FileStream(fresh, ForOwnerOnly()))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }

        // An end between the two moves leaves the old version, which then counts.
        if (File.Exists(path))
        {
            File.Move(path, Old, overwrite: true);
        }

        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>The newest version that can be read; null without any. One that is the only version left gets a copy.</summary>
    public T? Read<T>(Func<byte[], T?> read)
        where T : class
    {
        // Both, so that a damaged copy is found before it is needed.
        var (newest, older) = (TryRead(path, read), TryRead(Old, read));
        if (File.Exists(path) != File.Exists(Old))
        {
            var (left, missing) = File.Exists(path) ? (path, Old) : (Old, path);
            File.Copy(left, missing);
        }

        return newest ?? older;
    }

    public void Delete()
    {
        if (!Directory.Exists(Path.GetDirectoryName(path)))
        {
            return;
        }

        // The old version first: left alone, it would count.
        File.Delete(Old);
        File.Delete(path);
    }

    /// <summary>One of these files opens the player's account: other users of the machine must at no time be able to open it.</summary>
    private static FileStreamOptions ForOwnerOnly()
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        return options;
    }

    private T? TryRead<T>(string version, Func<byte[], T?> read)
        where T : class
    {
        if (!File.Exists(version))
        {
            return null;
        }

        try
        {
            return read(File.ReadAllBytes(version)) ?? throw new JsonException("It holds nothing.");
        }
        catch (Exception error) when (error is JsonException or InvalidDataException or EndOfStreamException)
        {
            GameEngine.Platform.Log.Exception(error, $"The save file {version} is damaged and is kept aside: {error.Message}");
            File.Move(version, path + ".damaged", overwrite: true);
            return null;
        }
    }
}
