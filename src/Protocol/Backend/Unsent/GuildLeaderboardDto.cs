/*
 * A clan in short; the route GuildLeaderboardFormat answers with whole GuildDto records.
 */
namespace Fennow.Protocol.Backend.Unsent;

public sealed class GuildLeaderboardDto
{
    public long id;
    public string name = "";
    public int icon;
    public int avgRankingPoints;
}
