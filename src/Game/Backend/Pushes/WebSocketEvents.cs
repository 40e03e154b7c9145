using Fennow.Engine;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Events;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Push;

namespace Fennow.Game.Backend.Pushes;

/// <summary>Hands each pushed record to the one listener of its type.</summary>
public sealed class WebSocketEvents
{
    private readonly Dictionary<string, Action<object?>> eventDictionary = [];
    private readonly Log log;

    public WebSocketEvents(Log log)
    {
        this.log = log;
        eventDictionary.Add(nameof(ServerExceptionResponse), payload =>
        {
            if (payload is ServerException { type: { } type, payload: ErrorInfo info })
            {
                OnServerException?.Invoke(new ServerExceptionResponse(type, info));
            }
        });
    }

    /// <summary>The services refuse something that no request waits for.</summary>
    public event Action<ServerExceptionResponse>? OnServerException;

    /// <summary>The services would hand the connection over to another of their machines. Ours are one.</summary>
    public UEventHandler OnConnectionTransferred { get; } = new();

    /// <summary>Fails when the type has a listener. What may run twice, as a module's initialisation does, uses <see cref="ReplaceListener"/>.</summary>
    public void AddListener<T>(Action<T> callback)
        where T : class => eventDictionary.Add(typeof(T).Name, payload =>
        {
            if (payload is T record)
            {
                callback(record);
            }
        });

    /// <summary>Only when nobody listens under that name.</summary>
    public void AddEventToDictionary(string name, Action<object?> callback) => eventDictionary.TryAdd(name, callback);

    public void ReplaceListener<T>(Action<T> callback)
        where T : class
    {
        RemoveListener<T>();
        AddListener(callback);
    }

    public void RemoveListener<T>()
        where T : class => eventDictionary.Remove(typeof(T).Name);

    public void CallEvent(Message messageObject)
    {
        if (eventDictionary.TryGetValue(messageObject.type ?? "", out var listener))
        {
            listener(messageObject.payload);
        }
        else
        {
            log.Warning("No Callback for response of type : " + messageObject.type);
        }
    }
}
