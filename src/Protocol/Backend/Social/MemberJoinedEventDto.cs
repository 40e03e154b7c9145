/*
 * An event for a new member; it brings his points but no rank.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class MemberJoinedEventDto
{
    public long userId;
    public string name = "";
    public int rankingPoints;
}
