/*
 * Spawns visual effects and keeps them grouped by id until they end. SpawnVfx returns a VfxObject
 * at once, and the Fill coroutine gives it content from its pool or, failing that, from a template
 * whose request the whole group shares. An effect that ends calls back RemoveVfx, which drops the
 * group and unloads the request with the last effect in it. Both loads of Initialize_Internal must
 * finish before an id can be found in the database.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Content.Pools;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Effects;

/// <summary>Fills each effect's object with a copy from its pool, or else of its template, which is held while a copy lives.</summary>
public sealed class VfxModule(AssetPath configPath) : BaseModule(configPath), IVfxModule
{
    private readonly SceneObject container = new(GameEngine.Platform, "VfxAssetContainer");
    private readonly Dictionary<VfxId, VfxGroupInfo> vfxGroups = [];
    private readonly HashSet<VfxId> reported = [];
    private Dictionary<VfxId, VfxData> database = [];
    private IReadOnlyList<VfxId> frequent = [];

    public override string Id => nameof(IVfxModule);

    public override long InitTimeout => -1;

    public bool AutoPool { get; set; }

    public SceneObject Container => container;

    private static IPoolModule Pools => GameEngine.Module<IPoolModule>();

    public FrameTask PrepareVfxPool(VfxId vfxId, int quantity) => StartCoroutine(FillPool(vfxId, quantity));

    public void PrepareFrequentEffects()
    {
        foreach (var vfxId in frequent.Where(static vfxId => !Pools.PoolGroupExist(PoolOf(vfxId))))
        {
            PrepareVfxPool(vfxId, 1);
        }
    }

    /// <summary>
    /// A parent that bears the name itself counts as the child. If none is found, the effect stays
    /// in the container instead of failing.
    /// </summary>
    public VfxObject SpawnVfx(SceneObject? parent, string childName, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null) =>
        SpawnVfx(parent?.Name == childName ? parent : parent?.Find(childName), vfxId, args, onVfxReady);

    public VfxObject SpawnVfx(Vector3 position, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null)
    {
        args ??= new VfxArguments();
        // The with expression copies the record, so arguments that a caller uses for several
        // effects keep their own offset.
        return SpawnVfx(container, vfxId, args with { PositionOffset = args.PositionOffset + position }, onVfxReady);
    }

    public VfxObject SpawnVfx(SceneObject? parent, VfxId vfxId, VfxArguments? args = null, Action<VfxObject>? onVfxReady = null)
    {
        if (!vfxGroups.TryGetValue(vfxId, out var group))
        {
            vfxGroups.Add(vfxId, group = new VfxGroupInfo());
        }

        var holder = new SceneObject(container.Platform, vfxId.ToString());
        var effect = holder.Add(new VfxObject(vfxId, args ?? new VfxArguments(), container, RemoveVfx));
        // Joined before Fill starts, so that the group, and the request in it, lasts while this
        // effect is still loading.
        group.Vfx.Add(effect);

        // In the container first: only what has been active once hears that it is destroyed, and its parent may be hidden.
        holder.SetParent(container, keepsWorldPlacement: false);
        if (parent is { Exists: true })
        {
            holder.SetParent(parent, keepsWorldPlacement: false);
        }

        StartCoroutine(Fill(effect, group, onVfxReady));
        return effect;
    }

    public void ClearVfxGroup(VfxId vfxId, bool clearPool)
    {
        // Walks a copy of the list, because Dispose ends an effect without active content at once,
        // and RemoveVfx then takes it out of the list. The others fade out first.
        foreach (var effect in vfxGroups.GetValueOrDefault(vfxId)?.Vfx.ToArray() ?? [])
        {
            effect.Dispose();
        }

        if (clearPool && Pools.PoolGroupExist(PoolOf(vfxId)))
        {
            // Effects may still be fading out here; End asks again whether the group exists before
            // it hands a copy back.
            Pools.RemovePool(PoolOf(vfxId), unloadAsset: true);
        }
    }

    public void Clear()
    {
        // End skips the fade-out and calls RemoveVfx, which changes both the lists and the
        // dictionary; hence the array.
        foreach (var effect in vfxGroups.Values.SelectMany(static group => group.Vfx).ToArray())
        {
            effect.End();
        }
    }

    public override void Dispose()
    {
        Clear();
        container.Destroy();
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        container.SurviveSceneChanges();
        AssetPath? databasePath = null;
        yield return LoadConfig<VfxModuleConfig>(config => (databasePath, frequent) = (config.VfxDatabase, config.Frequent));
        // The path is known only once the first load has run its callback. Two entries with the
        // same id make ToDictionary throw.
        yield return LoadAsset<VfxDatabase>(databasePath, list => database = list.Vfxdatas.ToDictionary(static data => data.VfxId));
    }

    private static PoolId PoolOf(VfxId vfxId) => new(vfxId.ToString());

    private IEnumerator FillPool(VfxId vfxId, int quantity)
    {
        if (database.TryGetValue(vfxId, out var data))
        {
            yield return Pools.AddToPool(data.VfxAsset, quantity, PoolOf(vfxId));
        }
        else
        {
            Report(vfxId, "does not exist");
        }
    }

    private IEnumerator Fill(VfxObject effect, VfxGroupInfo group, Action<VfxObject>? onVfxReady)
    {
        var pool = PoolOf(effect.VfxId);
        SceneObject? content;
        if (Pools.PoolGroupExist(pool) && Pools.UnPool(pool, effect.Transform, createNewIfEmpty: false) is { } idle)
        {
            (content, effect.PoolId) = (idle, pool);
        }
        else
        {
            // This effect does not wait for the new pool. It loads its own copy, which may join
            // the pool at its end if the group exists by the time that copy is made.
            if (AutoPool && !Pools.PoolGroupExist(pool))
            {
                PrepareVfxPool(effect.VfxId, 1);
            }

            // Of three effects spawned together, the first starts the request and the others wait
            // for the same one. An unknown id leaves null, so the next effect looks it up again.
            group.VfxAssetRequest ??= database.TryGetValue(effect.VfxId, out var data) ? AssetBundleModule.GetAsset<Template>(data.VfxAsset) : null;

            // Never within the call that spawns it, so that the caller can listen to an effect that ends at once.
            do
            {
                yield return null;
            }
            while (effect.Exists && group.VfxAssetRequest?.MoveNext() == true);

            // It ended while it loaded: RemoveVfx may already have unloaded the request, so that
            // must not be used, and onVfxReady is not called.
            if (!effect.Exists)
            {
                yield break;
            }

            content = group.VfxAssetRequest?.Asset?.Instantiate(container.Platform, effect.Object);
            if (content is null)
            {
                Report(effect.VfxId, group.VfxAssetRequest is null ? "does not exist" : "cannot be loaded");
            }
            else if (Pools.PoolGroupExist(pool))
            {
                // A pool that has run dry grows by this copy.
                effect.PoolId = pool;
            }
        }

        effect.Init(content);
        // Called with or without content, but before Play: a listener that disposes of the effect
        // here keeps it from being shown.
        onVfxReady?.Invoke(effect);
        if (content is null)
        {
            effect.End();
            yield break;
        }

        if (effect.VfxArgs.DelayBeforeActivation > 0)
        {
            // Its content stays hidden meanwhile. If the effect is disposed of during the wait,
            // Play does nothing.
            yield return new WaitForSeconds(effect.VfxArgs.DelayBeforeActivation);
        }

        effect.Play();
    }

    private void RemoveVfx(VfxObject effect)
    {
        var group = vfxGroups[effect.VfxId];
        group.Vfx.Remove(effect);
        if (group.Vfx.Count == 0)
        {
            group.VfxAssetRequest?.Unload();
            vfxGroups.Remove(effect.VfxId);
        }
    }

    private void Report(VfxId vfxId, string fault)
    {
        if (reported.Add(vfxId))
        {
            container.Platform.Log.Warning($"The effect {vfxId} {fault}; nothing is shown for it.");
        }
    }

    /// <summary>The copies of one effect, from their spawn to their end.</summary>
    private sealed class VfxGroupInfo
    {
        public List<VfxObject> Vfx { get; } = [];

        public IAssetRequest<Template>? VfxAssetRequest { get; set; }
    }
}
