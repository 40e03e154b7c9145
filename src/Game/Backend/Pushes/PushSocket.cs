using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Json;

namespace Fennow.Game.Backend.Pushes;

/// <summary>
/// Keeps the connection to one service alive, authenticates at each opening, and hands every pushed message over once,
/// in the order of arrival.
/// </summary>
internal sealed class PushSocket(Platform platform, ERestServiceType socketType, WebSocketEvents events, Func<string> token, Action opened)
    : IDisposable
{
    private const string ReconnectionNotPermitted = "RECONNECTION_NOT_PERMITTED";

    private static readonly WaitForSeconds tryReconnectInterval = new(5, IsRealTime: true);

    private readonly Queue<Message> outQueue = [];
    private readonly Queue<Message> inQueue = [];
    private readonly MessageBuffer buffer = new(platform.Clock);
    private TextSocket? socket;
    private FrameTask? queueTask;
    private FrameTask? connectTask;
    private bool hasAuthenticatedBefore;
    private string tokenOfOpening = "";

    private bool IsOpen => socket is { IsOpen: true };

    public void Open()
    {
        queueTask ??= platform.Tasks.Start(MoveQueues(), owner: this);
        if (IsOpen && token() != tokenOfOpening)
        {
            // Right after an opening the connect task still waits, and would leave the socket with the earlier user.
            socket?.Dispose();
        }

        Reconnect();
    }

    /// <summary>While the connection is down, the record waits for the next opening.</summary>
    public void Send(object dataObject)
    {
        outQueue.Enqueue(new Message { type = dataObject.GetType().Name, payload = dataObject });
        if (!IsOpen)
        {
            Reconnect();
        }
    }

    public void Dispose()
    {
        platform.Tasks.StopAllOf(this);
        socket?.Dispose();
    }

    private void Reconnect()
    {
        if (connectTask is not { IsOver: false })
        {
            socket?.Dispose();
            connectTask = platform.Tasks.Start(Connect(), owner: this);
        }
    }

    private IEnumerator Connect()
    {
        while (!IsOpen)
        {
            // An attempt that is still pending is given up.
            socket?.Dispose();
            socket = new TextSocket(platform.Answers) { Opened = OnOpen, Received = OnMessage, Ended = OnClosed };
            socket.Connect(EndPoints.Get(socketType, EEndointType.Tcp) ?? "");
            yield return tryReconnectInterval;
        }
    }

    private void OnOpen()
    {
        tokenOfOpening = token();
        Send(new AuthRequest { token = tokenOfOpening, isReconnection = hasAuthenticatedBefore });
        hasAuthenticatedBefore = true;
        opened();
    }

    private void OnMessage(string text)
    {
        var reading = JSonConverter.Read<Message>(text);
        if (reading.Failure is { } failure)
        {
            platform.Log.Error($"Error occurred when converting message: {failure}");
        }

        if (reading.Value is not { } message)
        {
            return;
        }

        if (!buffer.Push(message.id))
        {
            platform.Log.Warning($"SOCKET:: Ignoring message id {message.id}. Already received.");
            return;
        }

        platform.Log.Info($"SOCKET:: MessageId: {message.id}\n");
        inQueue.Enqueue(message);
        socket?.Send(JSonConverter.ToJSon(new Message { id = message.id, type = nameof(Acknowledge) }));
    }

    private void OnClosed(Exception? failure)
    {
        if (failure is not null)
        {
            platform.Log.Info($"SOCKET:: OnError {failure.GetType().Name}");
            platform.Log.Info($"-An error occured: {(failure.Message.Length > 0 ? failure.Message : "Unknown Error")}\n");
        }

        Reconnect();
    }

    private IEnumerator MoveQueues()
    {
        while (true)
        {
            while (IsOpen && outQueue.TryDequeue(out var message))
            {
                socket?.Send(JSonConverter.ToJSon(message));
            }

            while (IsOpen && inQueue.TryDequeue(out var message))
            {
                Dispatch(message);
            }

            yield return null;
        }
    }

    private void Dispatch(Message message)
    {
        if (message.payload is SocketExceptionResponse error)
        {
            OnSocketException(error);
            return;
        }

        try
        {
            events.CallEvent(message);
        }
        catch (Exception fault)
        {
            // A fault in one listener must not end the pushes for all.
            platform.Log.Exception(fault);
        }
    }

    private void OnSocketException(SocketExceptionResponse error)
    {
        if (error.code != ReconnectionNotPermitted)
        {
            platform.Log.Error($"Unhadled socket error: {error}");
            return;
        }

        // The refusal comes right after an opening, while the connect task still waits: it has to find the connection closed.
        hasAuthenticatedBefore = false;
        socket?.Dispose();
        Reconnect();
    }
}
