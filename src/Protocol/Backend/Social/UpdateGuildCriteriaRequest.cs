/*
 * The body of GuildUpdate; it has no name, so it cannot rename a clan.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class UpdateGuildCriteriaRequest
{
    public string description = "";
    public int icon;
    public GuildType type;
    public int minimumRankingPoint;
    public int location;
}
