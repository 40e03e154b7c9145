/*
 * An event with the same five settings as UpdateGuildCriteriaRequest, and the number of a user.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class GuildUpdatedEventDto
{
    public long userId;
    public string description = "";
    public int icon;
    public GuildType type;
    public int minimumRankingPoint;
    public int location;
}
