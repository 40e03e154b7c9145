using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Tells the room what stands on the board when the match begins.</summary>
public sealed class SetupRoomEvent() : BaseEventDefinition<RoomSetupCommandDto>(GameEventConfig.ToServer)
{
    public QueueId SendEvent(PlayerId owner, EntityInfo[] entities, PlayerHeroId[] playerHero, PortalPosition[] portalPosition, int tileCount) =>
        Send(owner, new() { entities = entities, playerHeroes = playerHero, portalPositions = portalPosition, tileCount = tileCount });
}
