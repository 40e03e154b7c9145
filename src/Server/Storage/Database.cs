using System.Collections.Concurrent;
using System.Threading.Channels;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

namespace Fennow.Server.Storage;

/// <summary>
/// The one file that holds everything which outlives a restart. Reading goes on beside a change;
/// changes follow one another, each whole or not at all.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Writing to the file costs as much as a change itself, so that those which wait share it. The first waits for the last.</summary>
    private const int MostTogether = 32;

    private readonly DatabaseFile file;
    private readonly PlayerDocuments documents;
    private readonly PlayerCache cache = new();
    private readonly ConcurrentBag<Connection> readers = [];
    private readonly Channel<Change> waiting = Channel.CreateUnbounded<Change>(new UnboundedChannelOptions { SingleReader = true });
    private readonly Task writing;

    /// <exception cref="StorageException">The file in this folder cannot be used.</exception>
    public Database(string folder, GameRules rules, TimeProvider time)
    {
        file = new DatabaseFile(folder);
        documents = new PlayerDocuments(rules, new ServerClock(time));
        writing = Task.Run(WriteAsync);
    }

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
    public Task<Answer<T>> ChangeAsync<T>(Func<Transaction, Answer<T>> change)
        where T : class
    {
        var wanted = new Change<T>(change);
        ObjectDisposedException.ThrowIf(!waiting.Writer.TryWrite(wanted), this);
        return wanted.Answer;
    }

    public void Dispose()
    {
        waiting.Writer.TryComplete();
        writing.Wait();
        foreach (var reader in readers)
        {
            reader.Dispose();
        }

        file.Dispose();
    }

    private async Task WriteAsync()
    {
        var together = new List<Change>();
        while (await waiting.Reader.WaitToReadAsync())
        {
            while (together.Count < MostTogether && waiting.Reader.TryRead(out var next))
            {
                together.Add(next);
            }

            var finish = Write(together);
            together.ForEach(finish);
            together.Clear();
        }
    }

    /// <returns>What each of the changes is told.</returns>
    private Action<Change> Write(List<Change> together)
    {
        try
        {
            file.Writer.Execute("BEGIN IMMEDIATE");
            try
            {
                together.ForEach(change => change.CarryOut(file.Writer, documents, cache));
                file.Writer.Execute("COMMIT");
                return static change => change.Finish();
            }
            finally
            {
                file.Writer.RollBackIfOpen();
            }
        }
        catch (Exception cause)
        {
            cache.Clear();
            return change => change.Fail(cause);
        }
    }
}
