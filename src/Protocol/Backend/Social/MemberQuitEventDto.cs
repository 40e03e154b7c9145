/*
 * An event for a member who left; a removal has MemberKickedEventDto.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class MemberQuitEventDto
{
    public long userId;
    public string name = "";
}
