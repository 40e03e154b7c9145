using System.Collections.Concurrent;
using Fennow.Server.Hosting;

namespace Fennow.Server.Storage;

/// <summary>
/// The one file that holds everything which outlives a restart. Reading goes on beside a change;
/// changes follow one another, each whole or not at all.
/// </summary>
public sealed class Database : IDisposable
{
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, document TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS accounts (type TEXT, id TEXT, player INTEGER NOT NULL, PRIMARY KEY (type, id)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS accounts_of_player ON accounts (player);
        CREATE TABLE IF NOT EXISTS names (name TEXT PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sessions (token BLOB PRIMARY KEY, player INTEGER, choices TEXT) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS results (player INTEGER PRIMARY KEY, room TEXT NOT NULL, document TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS settled_rooms (room TEXT PRIMARY KEY) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS pushes (player INTEGER PRIMARY KEY, last INTEGER NOT NULL);
        """;

    private readonly string file;
    private readonly FileStream fileLock;
    private readonly Connection writer;
    private readonly ConcurrentBag<Connection> readers = [];
    private readonly SemaphoreSlim turn = new(1);

    /// <exception cref="IOException">Another program has the file.</exception>
    public Database(string folder)
    {
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, "services.db");
        fileLock = new FileStream(file + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        writer = new Connection(file);
        writer.Execute(Schema);

        // With the journal beside the file, a lost machine costs the last moments at most, never the file.
        writer.Execute("PRAGMA synchronous = NORMAL");
    }

    public T Read<T>(Func<Transaction, T> read)
    {
        var connection = readers.TryTake(out var idle) ? idle : new Connection(file);
        connection.Execute("BEGIN");
        try
        {
            return read(new Transaction(connection));
        }
        finally
        {
            connection.Execute("END");
            readers.Add(connection);
        }
    }

    /// <summary>Keeps everything that the change has done, unless it is refused or fails.</summary>
    public async Task<Answer<T>> ChangeAsync<T>(Func<Transaction, Answer<T>> change)
        where T : class
    {
        await turn.WaitAsync();
        try
        {
            return Change(change);
        }
        finally
        {
            turn.Release();
        }
    }

    public void Dispose()
    {
        turn.Wait();
        foreach (var reader in readers)
        {
            reader.Dispose();
        }

        writer.Dispose();
        fileLock.Dispose();
        turn.Dispose();
    }

    private Answer<T> Change<T>(Func<Transaction, Answer<T>> change)
        where T : class
    {
        writer.Execute("BEGIN IMMEDIATE");
        var isDone = false;
        try
        {
            var transaction = new Transaction(writer);
            var answer = change(transaction);
            if (answer.Refusal is null)
            {
                transaction.SavePlayers();
                writer.Execute("COMMIT");
                isDone = true;
                transaction.TellOthers();
            }

            return answer;
        }
        finally
        {
            if (!isDone)
            {
                writer.Execute("ROLLBACK");
            }
        }
    }
}
