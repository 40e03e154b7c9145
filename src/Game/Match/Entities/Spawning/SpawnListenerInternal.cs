/*
 * Keeps who wants to hear of pieces that enter or leave the match, and tells them. Each
 * registration pairs a callback with a type, or with null, which matches any: a Hero reaches those
 * listed under Hero and under null, but not those under Trap. Callbacks run in the order in which
 * they were added.
 */
using Fennow.Game.Core.Events;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Spawning;

/// <inheritdoc cref="ISpawnListener"/>
internal sealed class SpawnListenerInternal : ISpawnListener
{
    // Without a type, a callback is told of every piece.
    private readonly List<(EEntityType? Type, Action<EntityInfo> Callback)> spawns = [];
    private readonly List<(EEntityType? Type, Action<EntityId, PlayerId> Callback)> despawns = [];

    public void ListenSpawn(Action<EntityInfo> callback) => spawns.Add((null, callback));

    public void ListenSpawn(EEntityType type, Action<EntityInfo> callback) => spawns.Add((type, callback));

    /// <summary>
    /// Takes off one registration with this callback and no type. One made with a type stays, so a
    /// caller has to unlisten in the way it listened, and as often.
    /// </summary>
    public void UnlistenSpawn(Action<EntityInfo> callback) => spawns.Remove((null, callback));

    public void UnlistenSpawn(EEntityType type, Action<EntityInfo> callback) => spawns.Remove((type, callback));

    public void ListenDespawn(Action<EntityId, PlayerId> callback) => despawns.Add((null, callback));

    public void ListenDespawn(EEntityType type, Action<EntityId, PlayerId> callback) => despawns.Add((type, callback));

    public void UnlistenDespawn(Action<EntityId, PlayerId> callback) => despawns.Remove((null, callback));

    public void UnlistenDespawn(EEntityType type, Action<EntityId, PlayerId> callback) => despawns.Remove((type, callback));

    /// <summary>
    /// A callback removed during the round is still called, and one added during it waits for the
    /// next piece.
    /// </summary>
    public void Spawn(EEntityType type, EntityInfo info) => CallbacksFor(type, spawns).ForEach(callback => callback.RaiseSafely(info));

    public void Despawn(EEntityType type, EntityId id, PlayerId owner) =>
        CallbacksFor(type, despawns).ForEach(callback => callback.RaiseSafely(id, owner));

    public void Clear()
    {
        spawns.Clear();
        despawns.Clear();
    }

    /// <summary>A copy, so that a callback may add and remove others.</summary>
    private static List<T> CallbacksFor<T>(EEntityType type, List<(EEntityType? Type, T Callback)> listeners) =>
        [.. listeners.Where(listener => (listener.Type ?? type) == type).Select(listener => listener.Callback)];
}
