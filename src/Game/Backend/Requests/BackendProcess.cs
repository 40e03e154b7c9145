using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Requests;

/// <summary>
/// One named operation at the services, such as opening a chest. It starts itself in its constructor; the caller
/// yields its <see cref="Coroutine"/> and then asks for <see cref="Success"/>.
/// <code>
/// public sealed class StartChestProcess : BackendProcess&lt;StartChestTimerResponse&gt;
/// {
///     public StartChestProcess(int slot) =>
///         Start(WebServiceURL.StartChestFormat.Fill(slot + 1), tries: MaxRetryCount, needsInternet: true);
///
///     protected override void Apply(StartChestTimerResponse answer) => ...
/// }
/// </code>
/// </summary>
public abstract class BackendProcess<T>
    where T : class
{
    protected const int MaxRetryCount = 3;

    public FrameTask Coroutine
    {
        get => field ?? throw new InvalidOperationException($"{GetType().Name} does not call {nameof(Start)} in its constructor.");
        private set;
    }

    public T? Data { get; private set; }

    /// <summary>The failure of the last try. An answer without content has neither this nor <see cref="Data"/>.</summary>
    public WebRequestException? Error { get; private set; }

    [MemberNotNullWhen(true, nameof(Data))]
    public bool Success => Data is not null;

    /// <param name="needsInternet">Sends nothing while the connection monitor sees no connection.</param>
    protected void Start(Route<T> route, int tries = 1, bool needsInternet = false) =>
        Coroutine = GameEngine.CoroutineRunner(Run(route, tries, needsInternet));

    /// <summary>In the place of <see cref="Start"/>: the process has failed at once, and nothing is sent.</summary>
    protected void GiveUp() => Coroutine = GameEngine.CoroutineRunner(Array.Empty<object>().GetEnumerator());

    /// <summary>An answer that lacks what the operation is about counts as one without content.</summary>
    protected virtual bool IsComplete(T answer) => true;

    /// <summary>Hands the answer to the modules that it concerns, before the caller goes on.</summary>
    protected virtual void Apply(T answer)
    {
    }

    /// <summary>What else the caller waits for after <see cref="Apply"/>.</summary>
    protected virtual IEnumerator? FollowUp() => null;

    /// <summary>What the caller waits for after a failure, such as fetching anew what the game was wrong about.</summary>
    protected virtual IEnumerator? FollowFailure() => null;

    private IEnumerator Run(Route<T> route, int tries, bool needsInternet)
    {
        if (needsInternet && !InternetConnection.HasInternetAccess())
        {
            Error = new NoResponseException();
            yield break;
        }

        var call = new ChangeCall<T>(route, tries);
        yield return call;
        if (!call.Success)
        {
            GameEngine.Platform.Log.Error($"{GetType().Name} --> Error: {call.Error}");
            Error = call.Error;
            if (FollowFailure() is { } rest)
            {
                yield return rest;
            }
        }
        else if (call.Response is { } answer && IsComplete(answer))
        {
            Data = answer;
            Apply(answer);
            if (FollowUp() is { } rest)
            {
                yield return rest;
            }
        }
    }
}
