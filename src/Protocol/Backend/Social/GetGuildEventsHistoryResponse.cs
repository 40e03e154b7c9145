using Fennow.Protocol.Backend.Push;

namespace Fennow.Protocol.Backend.Social;

public sealed class GetGuildEventsHistoryResponse
{
    /// <summary>Each with the event as payload, and its time as id.</summary>
    public List<Message> events = [];
}
