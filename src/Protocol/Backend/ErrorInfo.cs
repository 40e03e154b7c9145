/*
 * Describes a failed request by HTTP status, a code for programs and a message for people.
 */
namespace Fennow.Protocol.Backend;

public sealed class ErrorInfo
{
    public int httpStatus;

    /// <summary>For programs, such as GUILD_FULL.</summary>
    public string errorCode = "";

    /// <summary>For people.</summary>
    public string message = "";
    public string detail = "";
    public bool handled;

    /// <summary>
    /// Leaves out the detail, which must be logged separately if wanted.
    /// </summary>
    public override string ToString() => DebugText.Pairs(
        (nameof(httpStatus), httpStatus), (nameof(errorCode), errorCode), (nameof(message), message), (nameof(handled), handled));
}
