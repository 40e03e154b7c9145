/*
 * Carries a whole clan: the answer to reading, creating or changing one, and the entry of searches
 * and of the clans' leaderboard.
 */
namespace Fennow.Protocol.Backend.Social;

/// <summary>A clan.</summary>
public sealed class GuildDto
{
    public long id;
    public string name = "";
    public string description = "";
    public int icon;
    public GuildType type;
    public int minimumRankingPoint;
    public int location;
    public int avgRankingPoints;
    public int trophies;
    public int ranking;
    public int donation;
    /// <summary>
    /// Starts empty; those who only asked to join stand in users.
    /// </summary>
    public List<GuildMemberDto> members = [];

    /// <summary>Players who asked to join.</summary>
    public List<GuildUserDto> users = [];
}
