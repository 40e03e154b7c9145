using System.Collections;
using System.Net;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Requests;

/// <summary>
/// A request that changes something at the services, for a caller who must know what came of it. A lost answer is asked for
/// again under the same <see cref="RequestId"/>, so the services act once and the caller goes on as if it had come at once.
/// </summary>
public sealed class ChangeCall<T> : IServerCall<T>
    where T : class
{
    private static readonly WaitForSeconds betweenQuestions = new(1, IsRealTime: true);

    private readonly FrameTask work;
    private ConnectionNotice? notice;
    private IServerCall<T>? answered;

    /// <param name="tries">The times that it is sent at once, whatever its failure.</param>
    public ChangeCall(Route<T> route, int tries = 1) => work = GameEngine.CoroutineRunner(Run(route, tries));

    public bool Complete => answered is not null;

    public bool Success => Answered.Success;

    public string? RawResponse => Answered.RawResponse;

    public T? Response => Answered.Response;

    public WebRequestException? Error => Answered.Error;

    public int StatusCode => Answered.StatusCode;

    /// <summary>Who yields the call goes on in the frame in which it ends.</summary>
    object? IEnumerator.Current => work;

    private IServerCall<T> Answered =>
        answered ?? throw new InvalidOperationException($"The call for a {typeof(T).Name} is not answered yet: yield it first.");

    bool IEnumerator.MoveNext() => !Complete;

    void IEnumerator.Reset()
    {
    }

    /// <summary>Nobody knows whether the services have acted. The last three come from a proxy that has not reached them.</summary>
    private static bool IsUnanswered(IServerCall<T> call) => call.Error is NoResponseException
        || (HttpStatusCode)call.StatusCode is HttpStatusCode.BadGateway or HttpStatusCode.ServiceUnavailable or HttpStatusCode.GatewayTimeout;

    /// <summary>A host that hangs keeps a request for a minute and more. The connection monitor knows after some seconds.</summary>
    private IEnumerator NoticeSilence()
    {
        // A line that is back within a moment is not worth a word.
        yield return betweenQuestions;
        while (!InternetConnection.IsHostSilent())
        {
            yield return null;
        }

        notice ??= new ConnectionNotice();
    }

    private IEnumerator Run(Route<T> route, int tries)
    {
        var header = new Dictionary<string, string> { [RequestId.Header] = Guid.NewGuid().ToString() };
        var watch = GameEngine.CoroutineRunner(NoticeSilence());
        for (var sent = 1; ; sent++)
        {
            var call = GameEngine.Module<INetworkModule>().SendRequest(route, header);
            yield return call;
            if (call.Success || (sent >= tries && !IsUnanswered(call)))
            {
                GameEngine.CoroutineStopper(watch);
                notice?.Dispose();
                answered = call;
                yield break;
            }

            if (sent >= tries)
            {
                yield return betweenQuestions;
                if (sent > tries)
                {
                    notice ??= new ConnectionNotice();
                }

                while (!InternetConnection.HasInternetAccess())
                {
                    yield return null;
                }
            }
        }
    }
}
