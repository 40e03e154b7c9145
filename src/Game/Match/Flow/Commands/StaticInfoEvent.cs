/*
 * Hands what the room says about its players straight to GamePlayEngine, keeping no copy here.
 */
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>The room introduces the two players.</summary>
public sealed class StaticInfoEvent() : BaseEventDefinition<StaticInfoDto>(GameEventConfig.FromServer)
{
    protected override void Apply(StaticInfoDto dto) => GamePlayEngine.StaticRoomInfo(dto);
}
