using Fennow.Protocol.Match.State;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>What stays the same for the whole match: the room and its players.</summary>
[MessagePackObject]
public sealed class StaticInfoDto : BaseCommandDto
{
    [Key(1)] public RoomStaticInfo? room;
    [Key(2)] public PlayerStaticInfo[]? player;
}
