namespace Fennow.Protocol.Backend.Social;

/// <summary>Another player as friend or possible friend; also pushed when the relation changes.</summary>
public sealed class FriendDto
{
    public long userId;
    public string targetName = "";
    public FriendStatus status;
    public string? guildName;
    public int guildIcon;
}
