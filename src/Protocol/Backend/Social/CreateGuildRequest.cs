/*
 * The body of GuildCreate, answered with a GuildDto; a type left unset is PUBLIC.
 */
namespace Fennow.Protocol.Backend.Social;

public sealed class CreateGuildRequest
{
    public string name = "";
    public string description = "";
    public int icon;
    public GuildType type;
    public int minimumRankingPoint;
    public int location;
}
