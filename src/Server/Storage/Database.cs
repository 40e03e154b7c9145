using System.Collections.Concurrent;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

namespace Fennow.Server.Storage;

/// <summary>
/// The one file that holds everything which outlives a restart. Reading goes on beside a change;
/// changes follow one another, each whole or not at all.
/// </summary>
/// <exception cref="StorageException">The file in this folder cannot be used.</exception>
public sealed class Database(string folder, GameRules rules) : IDisposable
{
    private readonly DatabaseFile file = new(folder);
    private readonly PlayerDocuments documents = new(rules);
    private readonly ConcurrentBag<Connection> readers = [];
    private readonly SemaphoreSlim turn = new(1);

    public T Read<T>(Func<Transaction, T> read)
    {
        var connection = readers.TryTake(out var idle) ? idle : file.OpenReader();
        connection.Execute("BEGIN");
        try
        {
            return read(new Transaction(connection, documents));
        }
        finally
        {
            connection.RollBackIfOpen();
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

        file.Dispose();
        turn.Dispose();
    }

    private Answer<T> Change<T>(Func<Transaction, Answer<T>> change)
        where T : class
    {
        var writer = file.Writer;
        writer.Execute("BEGIN IMMEDIATE");
        try
        {
            var transaction = new Transaction(writer, documents);
            var answer = change(transaction);
            if (answer.Refusal is null)
            {
                transaction.SavePlayers();
                writer.Execute("COMMIT");
                transaction.TellOthers();
            }

            return answer;
        }
        finally
        {
            writer.RollBackIfOpen();
        }
    }
}
