/*
 * Reports pieces that are to leave the board and, when the queued command runs, hands their
 * identifiers to the destroyed-entity system, whose task holds back the next command.
 */
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>Pieces leave the board, on both clients when this command runs.</summary>
public sealed class DestroyEntityEvent() : BaseEventDefinition<DestroyEntityCommandDto>(GameEventConfig.TwoWayReport)
{
    public QueueId SendEvent(PlayerId owner, EntityId[] destroyedEntities) => Send(owner, new() { ids = destroyedEntities });

    /// <summary>
    /// A missing list of identifiers counts as an empty one.
    /// </summary>
    protected override FrameTask Run(DestroyEntityCommandDto dto) =>
        GamePlayEngine.Module<IEntityModule>().EntitySystem<EntityDestroyedEntitySystem>().HandleEntityDestroyed(dto.ids ?? []);
}
