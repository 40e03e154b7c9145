/*
 * Identifies a player by number and name, with tier and creation time; its log text lists all four
 * as name and value pairs.
 */
namespace Fennow.Protocol.Backend.Account;

/// <summary>A player, as the services know him.</summary>
public sealed class UserDto
{
    public int id;
    public string name = "";
    public int tier;
    public long creationTimestamp;

    public override string ToString() => DebugText.Pairs(
        (nameof(id), id), (nameof(name), name), (nameof(tier), tier), (nameof(creationTimestamp), creationTimestamp));
}
