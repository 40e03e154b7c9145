using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using Fennow.Game.Backend;
using Fennow.Protocol.Backend;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Fennow.Game.Tests.Backend;

/// <summary>A server on loopback that notes all it hears and says what the test tells it, also what our services never would.</summary>
public sealed class TestServer : IDisposable
{
    /// <summary>As a status: the connection breaks in place of an answer.</summary>
    public const int NoAnswer = int.MaxValue;

    private readonly WebApplication application;
    private WebSocket? socket;

    /// <summary>It takes the place of the root server and of the game service.</summary>
    public TestServer()
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls("http://127.0.0.1:0");
        application = builder.Build();
        application.UseWebSockets().Run(context => context.WebSockets.IsWebSocketRequest ? ListenAsync(context) : AnswerAsync(context));
        Wait(() => application.StartAsync());
        EndPoints.baseUrl = application.Urls.Single();
        EndPoints.UpdateEndPoint("game", EndPoints.baseUrl, EndPoints.baseUrl.Replace("http", "ws"));
    }

    /// <summary>For the next requests; when none is left, there is no answer.</summary>
    public ConcurrentQueue<(int Status, string Body)> Answers { get; } = new();

    public ConcurrentQueue<(Dictionary<string, string> Headers, string Body)> Requests { get; } = new();

    /// <summary>What came over sockets.</summary>
    public ConcurrentQueue<string> Heard { get; } = new();

    public bool IsReachable { get; set; } = true;

    public void Push(string text) => Wait(() => socket!.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default));

    public void DropSocket() => socket!.Abort();

    public void Dispose() => Wait(() => application.DisposeAsync().AsTask());

    private static void Wait(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    private async Task AnswerAsync(HttpContext context)
    {
        if (context.Request.Path == RootPath.Connectivity)
        {
            context.Response.StatusCode = IsReachable ? 204 : 503;
            return;
        }

        var headers = context.Request.Headers.ToDictionary(header => header.Key, header => header.Value.ToString());
        Requests.Enqueue((headers, await new StreamReader(context.Request.Body).ReadToEndAsync()));
        if (!Answers.TryDequeue(out var answer) || answer.Status == NoAnswer)
        {
            context.Abort();
            return;
        }

        context.Response.StatusCode = answer.Status;
        if (answer.Body.Length > 0)
        {
            await context.Response.WriteAsync(answer.Body);
        }
    }

    private async Task ListenAsync(HttpContext context)
    {
        var own = socket = await context.WebSockets.AcceptWebSocketAsync();
        var buffer = new byte[4096];
        while (await own.ReceiveAsync(buffer, context.RequestAborted) is { MessageType: WebSocketMessageType.Text } message)
        {
            Heard.Enqueue(Encoding.UTF8.GetString(buffer, 0, message.Count));
        }
    }
}
