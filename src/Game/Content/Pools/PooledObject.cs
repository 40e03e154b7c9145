using Fennow.Engine.Objects;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Pools;

/// <summary>At the root of a pooled template: hears when its copy comes and goes, and knows the way back.</summary>
public class PooledObject : Component
{
    public PoolId PoolId { get; set; } = PoolId.Invalid;

    public virtual void OnPool()
    {
    }

    public virtual void OnUnPool()
    {
    }

    public void ReturnToPool() => GameEngine.Module<IPoolModule>().Pool(PoolId, Object);
}
