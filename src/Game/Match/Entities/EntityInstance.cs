using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Pieces;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities;

/// <summary>
/// The side of a piece that can be seen: its <see cref="EntityVisual"/>, and below that its looks, of which one is shown.
/// A look that cannot be loaded is missing, and the match goes on.
/// </summary>
public sealed class EntityInstance : IDisposable
{
    private readonly List<Look> looks = [];
    private readonly Dictionary<EntityDefinitionVariant, Look> variants = [];
    private EntityVisual? visual;
    private Look? shown;

    /// <param name="skins">Further variants, which the owner has chosen.</param>
    internal EntityInstance(EntityId id, EntityDefinition definition, IEnumerable<PrefabVariant> skins)
    {
        Id = id;
        foreach (var variant in definition.Variants.Concat(skins).Where(variant => variant.Id.IsValid))
        {
            variants.TryAdd(variant.Id, LookOf(variant.Prefab));
        }

        // The map's scenery draws the blockers.
        if (looks.Count == 0 && definition is { Type: not EEntityType.Blocker, ObjectPrefab: { } prefab })
        {
            LookOf(prefab);
        }
    }

    public EntityId Id { get; }

    /// <summary>For so long it can be seen when its piece has left the match.</summary>
    public float LingerSeconds { get; set; }

    public EntityVisual Visual => visual ?? throw new InvalidOperationException($"Entity {Id} has no visual before it has spawned.");

    /// <summary>Shows this variant in place of the one before. One that the piece does not have changes nothing.</summary>
    public void ActivateVariant(EntityDefinitionVariant variant) => Show(variants.GetValueOrDefault(variant));

    public SceneObject? GetVariantVisual(EntityDefinitionVariant variant) => variants.GetValueOrDefault(variant)?.Object;

    /// <summary>The first one in what is shown.</summary>
    public T? GetComponentInChildren<T>()
        where T : class => Visual.Object.GetInChildren<T>();

    /// <summary>All in what is shown.</summary>
    public List<T> GetComponentsInChildren<T>()
        where T : class
    {
        List<T> found = [];
        Visual.Object.GetAll(found);
        return found;
    }

    public void Dispose()
    {
        visual?.Object.Destroy();
        looks.ForEach(look => look.Request?.Unload());
    }

    /// <summary>Disposes of it when it has lingered, or with the match.</summary>
    internal IEnumerator Leave()
    {
        try
        {
            if (LingerSeconds > 0)
            {
                yield return new WaitForSeconds(LingerSeconds);
            }
        }
        finally
        {
            Dispose();
        }
    }

    /// <summary>Loads every look, so that the piece can change them in one step.</summary>
    internal IEnumerator LoadEntityVisual()
    {
        foreach (var look in looks)
        {
            yield return look.Request = GameEngine.AssetBundleModule.GetAsset<Template>(look.Path);
            if (look.Request.Asset is null)
            {
                GameEngine.Platform.Log.Error($"The look {look.Path} of entity {Id} cannot be loaded. {look.Request.Error?.Message}");
            }
        }
    }

    /// <summary>When all is loaded. Without the variant that is asked for, the piece shows its first look.</summary>
    internal EntityVisual CreateEntityVisual(in Entity entity, EntityDefinitionVariant variant)
    {
        visual = EntityVisual.Create(this, entity);
        foreach (var look in looks)
        {
            look.Object = look.Request?.Asset is { } template ? visual.AddLook(template) : null;
        }

        Show(variants.GetValueOrDefault(variant) ?? looks.FirstOrDefault());
        return visual;
    }

    /// <summary>Variants with the same template share one look, which then simply stays.</summary>
    private Look LookOf(AssetPath path)
    {
        if (looks.Find(look => look.Path == path) is not { } found)
        {
            looks.Add(found = new Look(path));
        }

        return found;
    }

    private void Show(Look? look)
    {
        if (look is not null && look != shown)
        {
            shown?.Object?.SetActive(false);
            look.Object?.SetActive(true);
            shown = look;
        }
    }

    private sealed class Look(AssetPath path)
    {
        public AssetPath Path => path;

        public IAssetRequest<Template>? Request { get; set; }

        public SceneObject? Object { get; set; }
    }
}
