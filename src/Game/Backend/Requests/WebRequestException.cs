using Fennow.Game.Core.Values;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Backend.Requests;

/// <summary>Why a request failed. It is handed to the caller as a value and never thrown.</summary>
public abstract class WebRequestException(SentRequest? originalRequest, string rawResponse)
{
    /// <summary>Nothing when the request was not even sent.</summary>
    public SentRequest? OriginalRequest => originalRequest;

    public string RawResponse => rawResponse;

    /// <summary>For the log: what happened, then the request and its answer without their secrets.</summary>
    public string Message => Reason + ExtraRequestInfo();

    protected abstract string Reason { get; }

    public string ExtraRequestInfo() => originalRequest?.Dump(rawResponse) ?? "";

    /// <summary>The member that the services' error code names; the fallback for any other code and any other failure.</summary>
    public TCode CodeOr<TCode>(TCode fallback)
        where TCode : struct, Enum =>
        this is ServerExceptionResponse refusal && EnumUtility.TryParse(refusal.payload.errorCode, isCaseSensitive: true, out TCode code)
            ? code
            : fallback;

    public override string ToString() => GetType().Name;
}

/// <summary>No answer came, or nothing was sent for want of a connection.</summary>
public sealed class NoResponseException(SentRequest? originalRequest = null) : WebRequestException(originalRequest, "")
{
    protected override string Reason => "NoResponseException -- No response received from server";
}

/// <summary>The services agreed, but their answer is not the record that was expected.</summary>
public sealed class ResponseFormatException(Type deserializationTarget, SentRequest originalRequest, string rawResponse)
    : WebRequestException(originalRequest, rawResponse)
{
    public readonly Type deserializationTarget = deserializationTarget;

    protected override string Reason =>
        "ResponseFormatException -- There was a probleme deserializing the response to type " + deserializationTarget.Name;
}

/// <summary>An error status whose body is not a refusal of our services: a proxy's page, for one.</summary>
public sealed class ServerExceptionFormatException(SentRequest originalRequest, string rawResponse)
    : WebRequestException(originalRequest, rawResponse)
{
    protected override string Reason =>
        "ServerExceptionFormatException -- Couldn't deserialize the exception received from the server";
}

/// <summary>The services refused, and said why.</summary>
public sealed class ServerExceptionResponse(string type, ErrorInfo payload, SentRequest? originalRequest = null, string rawResponse = "")
    : WebRequestException(originalRequest, rawResponse)
{
    public readonly string type = type;
    public readonly ErrorInfo payload = payload;

    protected override string Reason => "ServerExceptionResponse -- There was a problem with the request. "
        + $"Status: {payload.httpStatus} Code: {payload.errorCode} Message: {Shown.message}";

    /// <summary>The payload as a log may have it.</summary>
    private ErrorInfo Shown => new()
    {
        httpStatus = payload.httpStatus,
        errorCode = payload.errorCode,
        message = OriginalRequest?.Quote(payload.message ?? "") ?? payload.message ?? "",
        handled = payload.handled,
    };

    public override string ToString() => $"type: {type}, payload: {Shown}";
}
