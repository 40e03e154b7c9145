using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Pools;

/// <summary>Keeps ready copies of templates that appear often. All but <see cref="AddToPool"/> need a group that exists.</summary>
public interface IPoolModule
{
    /// <summary>Makes the copies, one a frame. A group keeps the template with which it was first filled.</summary>
    FrameTask AddToPool(AssetPath asset, int quantity, PoolId id);

    /// <summary>The copy that has waited longest, active, below the parent and at its place.</summary>
    SceneObject? UnPool(PoolId id, Transform parent, bool createNewIfEmpty);

    /// <summary>The copy that has waited longest, active, without a parent.</summary>
    SceneObject? UnPool(PoolId id, Vector3 position, bool createNewIfEmpty);

    void Pool(PoolId id, SceneObject objectToPool);

    /// <summary>Copies that are out stay as they are.</summary>
    void RemovePool(PoolId id, bool unloadAsset);

    bool PoolGroupExist(PoolId id);
}
