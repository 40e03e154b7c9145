using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>
/// What all commands begin with. A command travels as its own record under its <see cref="GameEventCode"/>; the union
/// keys name its record where only this base type is known.
/// </summary>
[MessagePackObject]
[Union(0, typeof(CastSpellCommandDto))]
[Union(1, typeof(CreateEntityCommandDto))]
[Union(2, typeof(EmptyCommandDto))]
[Union(3, typeof(EndTurnCommandDto))]
[Union(4, typeof(GameOverDto))]
[Union(5, typeof(MoveCommandDto))]
[Union(6, typeof(PauseCommandDto))]
[Union(7, typeof(PlayerReadyCommandDto))]
[Union(8, typeof(StartTurnCommandDto))]
[Union(9, typeof(TeleportCommandDto))]
[Union(10, typeof(RoomSetupCommandDto))]
[Union(11, typeof(StaticInfoDto))]
[Union(12, typeof(MoveAndCastCommandDto))]
[Union(13, typeof(SendUserInfoDto))]
[Union(14, typeof(UpdateEntityPositionDto))]
[Union(15, typeof(UpdateEntityHealthDto))]
[Union(16, typeof(UpdateEntityStatusesDto))]
[Union(17, typeof(UpdateEntityActionsDtos))]
[Union(18, typeof(ChangeTimeDto))]
[Union(19, typeof(UpdateManaDto))]
[Union(20, typeof(PickCollectableDto))]
[Union(21, typeof(DestroyEntityCommandDto))]
[Union(22, typeof(ForfeitGameDto))]
[Union(23, typeof(MatchmakingCommandDto))]
[Union(24, typeof(PingCommandDto))]
public abstract class BaseCommandDto
{
    /// <summary>Set by whoever makes the command.</summary>
    [Key(0)] public MessageArgs? args;
}
