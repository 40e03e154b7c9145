/*
 * Hands out and takes back copies of templates, grouped by id. A group is one object below the
 * main parent, plus the request that holds its template. Being a child of that object is what
 * makes a copy idle; no other list is kept. AddToPool creates the group and fills it over several
 * frames, UnPool moves a copy out, and Pool moves it back in. AddToPool must have begun a group
 * before UnPool, Pool or RemovePool names it, or the dictionary lookup throws.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Content.Pools;

/// <summary>Keeps the idle copies of each group as inactive children of one object, far from the board.</summary>
public sealed class PoolModule : BaseModule, IPoolModule
{
    private const string MainParentName = "PoolModule";

    private static readonly Vector3 farAway = new(-3000);

    private readonly Dictionary<PoolId, PoolGroupInfo> poolGroup = [];
    private readonly SceneObject poolMainParent = new(GameEngine.Platform, MainParentName);

    public override string Id => nameof(IPoolModule);

    public override long InitTimeout => -1;

    public bool PoolGroupExist(PoolId id) => poolGroup.ContainsKey(id);

    public FrameTask AddToPool(AssetPath asset, int quantity, PoolId id) => StartCoroutine(Fill(asset, quantity, id));

    public SceneObject? UnPool(PoolId id, Vector3 position, bool createNewIfEmpty)
    {
        var group = poolGroup[id];
        // A new copy is first added to the group and then leaves it like an idle one. If the
        // template is not there yet, AddCopy throws.
        if ((group.FirstIdle() ?? (createNewIfEmpty ? group.AddCopy() : null)) is not { } copy)
        {
            return null;
        }

        copy.Transform.Position = position;
        // Leaving the group's object takes the copy out of the idle ones, so the next call cannot
        // hand it out again.
        copy.SetParent(null);
        copy.SetActive(true);
        copy.Get<PooledObject>()?.OnUnPool();
        return copy;
    }

    public SceneObject? UnPool(PoolId id, Transform parent, bool createNewIfEmpty)
    {
        var copy = UnPool(id, parent.Position, createNewIfEmpty);
        // OnUnPool has already run by now, while the copy had no parent.
        copy?.SetParent(parent.Object);
        return copy;
    }

    public void Pool(PoolId id, SceneObject objectToPool)
    {
        var group = poolGroup[id];
        objectToPool.Get<PooledObject>()?.OnPool();
        objectToPool.SetActive(false);
        objectToPool.SetParent(group.GroupParent);
        objectToPool.Transform.LocalPosition = Vector3.Zero;
    }

    public void RemovePool(PoolId id, bool unloadAsset)
    {
        var group = poolGroup[id];
        poolGroup.Remove(id);
        // Idle copies go before the asset they were built from is given back; a running Fill sees
        // the object gone and stops.
        group.GroupParent.Destroy();
        if (unloadAsset)
        {
            group.AssetRequest.Unload();
        }
    }

    public override void Dispose()
    {
        // RemovePool changes the dictionary, so the loop runs over a copy of its keys.
        foreach (var id in poolGroup.Keys.ToArray())
        {
            RemovePool(id, unloadAsset: true);
        }

        poolMainParent.Destroy();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        poolMainParent.SurviveSceneChanges();
        poolMainParent.Transform.Position = farAway;
        yield return null;
    }

    private IEnumerator Fill(AssetPath asset, int quantity, PoolId id)
    {
        // A later call for the same id ignores its asset and adds to the group: 3 copies and then
        // 2 more make 5.
        if (!poolGroup.TryGetValue(id, out var group))
        {
            group = new PoolGroupInfo(id, new SceneObject(GameEngine.Platform, id.ToString()), asset, AssetBundleModule.GetAsset<Template>(asset));
            group.GroupParent.SetParent(poolMainParent, keepsWorldPlacement: false);
            poolGroup.Add(id, group);
        }

        // The group may be removed at any time.
        while (group.GroupParent.Exists && group.AssetRequest.MoveNext())
        {
            yield return null;
        }

        for (var made = 0; made < quantity && group.GroupParent.Exists; made++)
        {
            group.AddCopy();
            yield return null;
        }
    }

    private sealed record PoolGroupInfo(PoolId Id, SceneObject GroupParent, AssetPath Asset, IAssetRequest<Template> AssetRequest)
    {
        public SceneObject? FirstIdle() => GroupParent.Children.FirstOrDefault(static copy => copy.Exists);

        /// <summary>The copy comes to life for a moment, so that its components have made what they need before it is taken.</summary>
        public SceneObject AddCopy()
        {
            var template = AssetRequest.Asset ?? throw new InvalidOperationException($"The pool {Id} has no template from {Asset}.", AssetRequest.Error);
            var copy = template.Build(GroupParent.Platform);
            copy.Get<PooledObject>()?.PoolId = Id;
            copy.SetParent(GroupParent, keepsWorldPlacement: false);
            copy.SetActive(false);
            return copy;
        }
    }
}
