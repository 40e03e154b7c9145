using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Fennow.Game.Tests.Content;

/// <summary>Serves a folder on the loopback address, and fails in the ways that the test asks for.</summary>
public sealed class LocalContentServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly string folder;

    public LocalContentServer(string folder)
    {
        this.folder = folder;
        listener.Start();
        _ = Task.Run(AcceptAsync);
    }

    public enum Fault
    {
        None,
        NotFound,
        CutOff,
        Garbled,

        /// <summary>Sends half of the file and then nothing, until the client leaves.</summary>
        Stalled,
    }

    public string Root => $"http://{listener.LocalEndpoint}";

    /// <summary>By the name of the file.</summary>
    public Func<string, Fault> FaultOf { get; set; } = _ => Fault.None;

    /// <summary>The names of the files that were asked for.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    public void Dispose() => listener.Dispose();

    private async Task AcceptAsync()
    {
        while (true)
        {
            _ = AnswerAsync(await listener.AcceptTcpClientAsync());
        }
    }

    private async Task AnswerAsync(TcpClient client)
    {
        await using var stream = new NetworkStream(client.Client, ownsSocket: true);
        using var question = new StreamReader(stream);
        var file = folder + (await question.ReadLineAsync())!.Split(' ')[1];
        while (await question.ReadLineAsync() is { Length: > 0 })
        {
        }

        Asked.Enqueue(Path.GetFileName(file));
        var fault = File.Exists(file) ? FaultOf(Path.GetFileName(file)) : Fault.NotFound;
        var body = fault == Fault.NotFound ? [] : File.ReadAllBytes(file);
        if (fault == Fault.Garbled)
        {
            Array.Reverse(body);
        }

        var status = fault == Fault.NotFound ? "404 Not Found" : "200 OK";
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(fault is Fault.CutOff or Fault.Stalled ? body[..(body.Length / 2)] : body);
        if (fault == Fault.Stalled)
        {
            await question.ReadLineAsync();
        }
    }
}
