using Fennow.Protocol.Match.State;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The board as the match begins, sent once.</summary>
[MessagePackObject]
public sealed class RoomSetupCommandDto : BaseCommandDto
{
    [Key(1)] public EntityInfo[]? entities;
    [Key(2)] public PlayerHeroId[]? playerHeroes;
    [Key(3)] public PortalPosition[]? portalPositions;
    [Key(4)] public int tileCount;
}
