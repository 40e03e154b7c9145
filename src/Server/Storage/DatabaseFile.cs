using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Fennow.Server.Storage;

/// <summary>The database file, held by this program alone, found sound and brought up to date.</summary>
internal sealed class DatabaseFile : IDisposable
{
    public const string Name = "services.db";

    /// <summary>The number of this error on every system but Windows, where another one is raised.</summary>
    private const int ReadOnlyFileSystem = 30;

    private const UnixFileMode OwnersFile = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private readonly string path;
    private readonly FileStream fileLock;

    /// <exception cref="StorageException">The file cannot be used.</exception>
    public DatabaseFile(string folder)
    {
        path = Path.GetFullPath(Path.Combine(folder, Name));
        fileLock = Explaining(() => Lock(folder));
        try
        {
            Writer = Explaining(OpenWriter);
        }
        catch
        {
            fileLock.Dispose();
            throw;
        }
    }

    public Connection Writer { get; }

    public Connection OpenReader() => new(path);

    public void Dispose()
    {
        Writer.Dispose();
        fileLock.Dispose();
    }

    private FileStream Lock(string folder)
    {
        // A folder that was there before keeps its rights: others may have business in it.
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
        }
        else
        {
            Directory.CreateDirectory(folder, OwnersFile | UnixFileMode.UserExecute);
        }

        var lockFile = path + ".lock";
        try
        {
            return new FileStream(lockFile, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException taken) when (File.Exists(lockFile) && taken.HResult != ReadOnlyFileSystem)
        {
            throw new StorageException(StorageProblem.InUse, path, taken.Message);
        }
    }

    private Connection OpenWriter()
    {
        // SQLite would begin a new file, and delete the journal, which holds the last changes of the old one.
        var file = new FileInfo(path);
        if (file is { Exists: true, Length: 0 } || (!file.Exists && HasContent(path + "-wal")))
        {
            throw new StorageException(StorageProblem.Damaged, path, file.Exists ? "it is empty" : "only its journal is left");
        }

        try
        {
            return OpenWriter(file.Exists);
        }
        catch when (!file.Exists && new FileInfo(path) is { Exists: true, Length: 0 })
        {
            // What was begun here and holds nothing must not pass for an emptied file at the next start.
            File.Delete(path);
            throw;
        }
    }

    private Connection OpenWriter(bool exists)
    {
        // SQLite would open a file that it may not write for reading, and fail at the first login.
        File.OpenHandle(path, exists ? FileMode.Open : FileMode.CreateNew, FileAccess.ReadWrite).Dispose();
        if (!OperatingSystem.IsWindows())
        {
            // The ids of accounts stand in the file, and each opens its account.
            File.SetUnixFileMode(path, OwnersFile);
        }

        var writer = new Connection(path);
        try
        {
            Check(writer);

            // With the journal beside the file, a lost machine costs the last moments at most, never the file.
            writer.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            Schema.Upgrade(writer, Schema.Steps);
            return writer;
        }
        catch
        {
            writer.Dispose();
            throw;
        }
    }

    private void Check(Connection connection)
    {
        var version = Schema.VersionOf(connection);
        if (version > Schema.Steps.Count)
        {
            throw new StorageException(StorageProblem.TooNew, path, $"its version is {version}, the newest known here {Schema.Steps.Count}");
        }

        var finding = version < 0 ? $"its version is {version}" : (string)connection.Value("PRAGMA quick_check(1)")!;
        if (finding != "ok")
        {
            throw new StorageException(StorageProblem.Damaged, path, finding.ReplaceLineEndings(" "));
        }
    }

    private T Explaining<T>(Func<T> open)
    {
        try
        {
            return open();
        }
        catch (SqliteException failure)
        {
            var isDamaged = failure.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR or raw.SQLITE_CONSTRAINT;
            throw new StorageException(isDamaged ? StorageProblem.Damaged : StorageProblem.Unwritable, path, failure.Message);
        }
        catch (Exception failure) when (failure is (IOException and not StorageException) or UnauthorizedAccessException)
        {
            throw new StorageException(StorageProblem.Unwritable, path, failure.Message);
        }
    }

    private static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };
}
