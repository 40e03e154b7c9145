namespace Fennow.Protocol.Backend;

/// <summary>
/// The header by which the services recognise a request that is sent again because its answer was lost.
/// They answer it as they did the first time, and act only once.
/// </summary>
public static class RequestId
{
    public const string Header = "Idempotency-Key";
}
