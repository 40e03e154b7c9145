/*
 * An event for a refused request; unlike the kick and quit events, it names the clan too.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class MemberRefusedEventDto
{
    public long userId;
    public long guildId;
    public string name = "";

    /// <inheritdoc cref="GuildUserStatusDto.remainingTime"/>
    public long remainingTime;
}
