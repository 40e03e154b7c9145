/*
 * Holds the outcome of one request for a coroutine that yields it. MoveNext asks for another round
 * until SetResponse stores a response, and from then on the properties read from that one object.
 */
using System.Collections;

namespace Fennow.Game.Backend.Requests;

/// <inheritdoc cref="IServerCall{T}"/>
public sealed class ServerCall<T> : IServerCall<T>
    where T : class
{
    private ServerResponse<T>? response;

    public bool Complete => response is not null;

    public bool Success => !Outcome.HasError;

    public string? RawResponse => Outcome.RawResponse;

    public T? Response => Outcome.Response;

    public WebRequestException? Error => Outcome.Error;

    public int StatusCode => Outcome.StatusCode;

    object? IEnumerator.Current => null;

    private ServerResponse<T> Outcome =>
        response ?? throw new InvalidOperationException($"The call for a {typeof(T).Name} is not answered yet: yield it first.");

    /// <summary>
    /// Ends the waiting, for a failed response as well as for a good one.
    /// </summary>
    public void SetResponse(ServerResponse<T> res) => response = res;

    bool IEnumerator.MoveNext() => !Complete;

    void IEnumerator.Reset()
    {
    }
}
