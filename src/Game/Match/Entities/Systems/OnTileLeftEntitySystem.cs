using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Runs what a tile does to a piece that leaves it.</summary>
public abstract class OnTileLeftEntitySystem
{
    /// <returns>Nothing where the tile does nothing.</returns>
    public abstract FrameTask? OnTileLeft(EntityId id, int tileIndex);
}
