using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>Tells the room who the player is.</summary>
[MessagePackObject]
public sealed class SendUserInfoDto : BaseCommandDto
{
    /// <summary>The player's access token: a credential, never to be logged.</summary>
    [Key(1)] public string? token;
}
