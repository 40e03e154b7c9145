/*
 * Moves a unit along a path without any attack. Run hands the match a coroutine that waits until
 * the board's move system is done and then raises OnEntityMoveCompleted, so listeners find the
 * walk finished.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Protocol;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

/// <summary>A unit walks along a path.</summary>
public sealed class MoveEvent() : BaseEventDefinition<MoveCommandDto>(GameEventConfig.TwoWay)
{
    public event Action? OnEntityMoveCompleted;

    public QueueId SendEvent(PlayerId owner, EntityId moveTarget, TilePath path) => Send(owner, new() { entityId = moveTarget, path = path });

    /// <summary>
    /// Returns the task of the whole walk, so that whoever waits for the command waits for the
    /// movement too.
    /// </summary>
    protected override FrameTask Run(MoveCommandDto dto) => GamePlayEngine.CoroutineRunner(Move(dto));

    private IEnumerator Move(MoveCommandDto dto)
    {
        yield return GamePlayEngine.Module<IBoardModule>().BoardSystem<MoveEntityBoardSystem>().Move(dto.entityId, dto.path);
        OnEntityMoveCompleted.RaiseSafely();
    }
}
