using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Pieces come onto the board, on both clients when this command runs.</summary>
public sealed class CreateEntityEvent() : BaseEventDefinition<CreateEntityCommandDto>(GameEventConfig.TwoWayReport)
{
    /// <summary>What every new piece travels with. No unit has more hit points, so each starts with all of its own.</summary>
    public const short FullHealth = 1000;

    public QueueId SendEvent(PlayerId owner, IEnumerable<EntityCreationInfo> info) =>
        Send(owner, new() { entities = [.. info.Select(piece => Describe(owner, piece))] });

    /// <summary>The record under which the room will keep the piece.</summary>
    public EntityInfo Describe(PlayerId owner, EntityCreationInfo info) => new()
    {
        id = info.entityId,
        definitionId = info.entityDefinitionId,
        type = GameEngine.Module<IDatabasesModule>().Entities[info.entityDefinitionId].Type,
        owner = owner,
        tile = (ushort)info.tile,
        tiles = GamePlayEngine.Module<IGridModule>().GetTilePattern(info.tile, info.entityDefinitionId, info.orientation),
        orientation = (byte)info.orientation,
        health = FullHealth,
        level = (sbyte)info.level,
        turnCreated = info.turnCreated,
        visibleToOpponent = info.visibleToOpponent,
    };

    protected override FrameTask Run(CreateEntityCommandDto dto) => GamePlayEngine.Module<IEntityModule>().SpawnEntity(dto.entities ?? []);
}
