using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Board;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>Runs what a tile does to a piece that leaves it, for which every step waits. So far no tile does anything.</summary>
public sealed class OnTileLeftEntitySystem
{
    /// <returns>Nothing where the tile holds nothing.</returns>
    public FrameTask? OnTileLeft(EntityId id, int tileIndex) =>
        GamePlayEngine.Module<IGridModule>().GetFlag(tileIndex) == EGridFlag.Empty ? null : GamePlayEngine.CoroutineRunner(Leave());

    private static IEnumerator Leave()
    {
        yield break;
    }
}
