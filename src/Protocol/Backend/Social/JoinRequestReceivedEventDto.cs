/*
 * An event for a request to join; ProcessGuildJoinRequest decides by a userId.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class JoinRequestReceivedEventDto
{
    public long userId;
    public string name = "";
}
