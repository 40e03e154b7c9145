/*
 * An event for a removed member; its fields equal those of MemberQuitEventDto.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class MemberKickedEventDto
{
    public long userId;
    public string name = "";
}
