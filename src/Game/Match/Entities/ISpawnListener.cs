using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities;

/// <summary>
/// Tells of the pieces that come into the match and that leave it: of one type, or of all. Callbacks run in the order in
/// which they were added; a despawn callback is given the piece, which has no record any more, and its owner.
/// </summary>
public interface ISpawnListener
{
    void ListenSpawn(Action<EntityInfo> callback);

    void ListenSpawn(EEntityType type, Action<EntityInfo> callback);

    void UnlistenSpawn(Action<EntityInfo> callback);

    void UnlistenSpawn(EEntityType type, Action<EntityInfo> callback);

    void ListenDespawn(Action<EntityId, PlayerId> callback);

    void ListenDespawn(EEntityType type, Action<EntityId, PlayerId> callback);

    void UnlistenDespawn(Action<EntityId, PlayerId> callback);

    void UnlistenDespawn(EEntityType type, Action<EntityId, PlayerId> callback);
}
