using Fennow.Engine.Tasks;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Runs what a tile does to a piece that enters it: guards, collectibles, traps.</summary>
public abstract class OnTileEnterEntitySystem
{
    /// <returns>Nothing where the tile does nothing. On the last tile, a task also brings the piece to rest.</returns>
    public abstract FrameTask? OnTileEnter(EntityId id, int tileIndex, bool isLastMove, EMovementType movementType);
}
