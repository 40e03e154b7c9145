using System.Collections;

namespace Fennow.Game.Backend.Requests;

/// <summary>A request under way. Yield it to wait for its outcome; before that only <see cref="Complete"/> may be read.</summary>
public interface IServerCall<out T> : IEnumerator
    where T : class
{
    /// <summary>Also true for an answer without content, which has no <see cref="Response"/>.</summary>
    bool Success { get; }

    bool Complete { get; }

    string? RawResponse { get; }

    T? Response { get; }

    WebRequestException? Error { get; }

    /// <summary><see cref="int.MaxValue"/> when no answer came.</summary>
    int StatusCode { get; }
}
