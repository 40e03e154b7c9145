using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities;

/// <summary>Tells of the pieces that come into the match and that leave it.</summary>
public interface ISpawnListener
{
    void ListenSpawn(Action<EntityInfo> callback);

    /// <param name="callback">Is given the piece and its owner.</param>
    void ListenDespawn(Action<EntityId, PlayerId> callback);
}
