using System.Diagnostics.CodeAnalysis;
using System.Net;

namespace Fennow.Game.Backend.Requests;

/// <summary>How a request ended: with a record, without content, or with an error.</summary>
public sealed class ServerResponse<T>
    where T : class
{
    private ServerResponse(int statusCode) => StatusCode = statusCode;

    public T? Response { get; private init; }

    /// <summary>The text from which <see cref="Response"/> was read.</summary>
    public string? RawResponse { get; private init; }

    public WebRequestException? Error { get; private init; }

    /// <summary><see cref="int.MaxValue"/> when no answer came.</summary>
    public int StatusCode { get; }

    [MemberNotNullWhen(true, nameof(Error))]
    public bool HasError => Error is not null;

    public bool HasNoContent => StatusCode == (int)HttpStatusCode.NoContent;

    public static ServerResponse<T> Success(T response, int statusCode, string rawResponse) =>
        new(statusCode) { Response = response, RawResponse = rawResponse };

    public static ServerResponse<T> Fail(WebRequestException error, int statusCode) => new(statusCode) { Error = error };

    public static ServerResponse<T> NoContent() => new((int)HttpStatusCode.NoContent);
}
