/*
 * Streams one HTTP answer into a local file. TryAsync wraps RunAsync and returns an exception
 * instead of throwing it; the callback in the constructor turns that into IsOver and Error. Write
 * and Close share the file under threadLock, and the stop source ends the try both on Cancel and
 * on silence. An instance serves for a single try.
 */
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Content.Downloads;

/// <summary>One try to fetch a file, on threads of its own. Its end arrives on the game's thread.</summary>
internal sealed class FileTransfer
{
    private const int DefaultTimeoutMilliseconds = 100_000;

    /// <summary>In bytes, for files whose size nobody has told: lists of others.</summary>
    private const long LongestOfUnknownSize = 16 * 1024 * 1024;

    private static readonly HttpClient client = new();

    /// <summary>Held for each touch of the file, so that none comes after <see cref="Cancel"/> and spoils a later try.</summary>
    private readonly Lock threadLock = new();
    private readonly CancellationTokenSource stop = new();
    private FileStream? file;
    /// <summary>
    /// Written by the transfer while the game's thread reads it, hence the Interlocked calls.
    /// </summary>
    private long bytesReceived;
    private long totalBytesToReceive;

    public FileTransfer(FileDownloadRequest request) =>
        GameEngine.Platform.Answers.Expect(() => TryAsync(request), error => (IsOver, Error) = (true, error));

    public long BytesReceived => Interlocked.Read(ref bytesReceived);

    public long TotalBytesToReceive => Interlocked.Read(ref totalBytesToReceive);

    public bool IsOver { get; private set; }

    public Exception? Error { get; private set; }

    /// <summary>Waits for the server's answer.</summary>
    public static ulong FetchSize(string source)
    {
        using var question = new HttpRequestMessage(HttpMethod.Get, source);
        // Returns once the headers are there, without waiting for the body. A length that the
        // server does not tell counts as 0; an error status throws.
        using var answer = client.Send(question, HttpCompletionOption.ResponseHeadersRead);
        return (ulong)(answer.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? 0);
    }

    public void Cancel()
    {
        // The order matters: once Close has had the lock, a late Write finds the token cancelled
        // and throws before it touches or creates the file.
        stop.Cancel();
        Close();
    }

    private async Task<Exception?> TryAsync(FileDownloadRequest request)
    {
        try
        {
            await RunAsync(request);
            return null;
        }
        catch (Exception error)
        {
            // Cancel leads here too, but FileDownloadProcess is Canceled by then and does not take
            // up the error.
            return error is OperationCanceledException ? new TimeoutException($"{request.Source} stayed silent for too long.") : error;
        }
    }

    private async Task RunAsync(FileDownloadRequest request)
    {
        var timeout = request.Timeout > 0 ? request.Timeout : DefaultTimeoutMilliseconds;
        // The limit never falls below 16 MiB: a FileSize of 1000 still allows 16,777,216 bytes,
        // while one of 20,000,000 allows just that.
        var longest = Math.Max((long)request.FileSize, LongestOfUnknownSize);
        stop.CancelAfter(timeout);
        using var answer = await client.GetAsync(request.Source, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        Interlocked.Exchange(ref totalBytesToReceive, answer.EnsureSuccessStatusCode().Content.Headers.ContentLength ?? 0);
        await using var body = await answer.Content.ReadAsStreamAsync(stop.Token);
        var buffer = new byte[64 * 1024];
        try
        {
            int count;
            do
            {
                // Starts the time anew before each read, so it limits the silence and not the
                // whole transfer: a slow file may take many times the timeout.
                stop.CancelAfter(timeout);
                count = await body.ReadAsync(buffer, stop.Token);
                if (BytesReceived + count > longest)
                {
                    throw new InvalidDataException($"{request.Source} is longer than {longest} bytes, and is not fetched any further.");
                }

                // The last, empty read is written as well, so that an empty body still creates its
                // file.
                Write(request.Destination, buffer.AsSpan(0, count));
            }
            while (count > 0);
        }
        finally
        {
            Close();
        }
    }

    private void Write(string destination, ReadOnlySpan<byte> bytes)
    {
        lock (threadLock)
        {
            stop.Token.ThrowIfCancellationRequested();
            if (file is null)
            {
                new FileInfo(destination).Directory?.Create();
                // Each try begins at the first byte, so Create empties what an earlier one left.
                file = new FileStream(destination, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
            }

            file.Write(bytes);
            // Counted after the write, so that the progress holds only bytes handed to the file.
            Interlocked.Add(ref bytesReceived, bytes.Length);
        }
    }

    private void Close()
    {
        lock (threadLock)
        {
            // May run twice, from Cancel and from the end of RunAsync; a second Dispose does
            // nothing.
            file?.Dispose();
        }
    }
}
