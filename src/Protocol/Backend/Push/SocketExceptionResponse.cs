/*
 * Reports a socket error with the id of a message, a type, a text and a code. PushedRecords lists
 * it, so a Message can carry it; unlike ServerException it is a plain record, not an Envelope.
 */
namespace Fennow.Protocol.Backend.Push;

/// <summary>Something is wrong with the socket itself.</summary>
public sealed class SocketExceptionResponse
{
    public long messageId;
    public string type = "";
    public bool handled;
    public string message = "";
    public string code = "";

    public override string ToString() => DebugText.Pairs(
        (nameof(messageId), messageId), (nameof(type), type), (nameof(handled), handled),
        (nameof(message), message), (nameof(code), code));
}
