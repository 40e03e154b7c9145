/*
 * Lets units pick up what lies on the tile they enter. OnTileEnter starts CollectAll, which runs
 * Collect for one piece after another; PickUp then reports the pickup, plays its effects, hides
 * the piece, casts its spell and destroys the entity. The set of collected ids spans the time
 * between taking and despawning, so that a piece is not taken twice while the spell still runs. A
 * resync undoes that mark for entities that still exist.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Collectibles;

/// <inheritdoc cref="ICollectibleModule"/>
public sealed class CollectibleModule(AssetPath configPath) : BaseGameplayModule(configPath), ICollectibleModule
{
    /// <summary>
    /// Has to match the name of the trigger in the gems' animators.
    /// </summary>
    private const string GemEntrance = "In";

    private static readonly VfxArguments pickUpVfxArgs = new() { PlayOnce = true, Duration = 3 };

    /// <summary>The things that are taken and still have their entity.</summary>
    private readonly HashSet<EntityId> collected = [];
    /// <summary>
    /// Null until Initialize_Internal has loaded the asset; Config throws if read earlier.
    /// </summary>
    private CollectibleModuleConfig? config;

    public override string Id => nameof(ICollectibleModule);

    private CollectibleModuleConfig Config => config ?? throw new InvalidOperationException("The collectible module has not been initialised.");

    /// <summary>
    /// Null tells the caller that there is nothing to wait for, as when something other than a unit
    /// enters.
    /// </summary>
    public FrameTask? OnTileEnter(EntityId id, int tile) => EntityModule.GetEntity(id).IsUnit ? StartCoroutine(CollectAll(id, tile)) : null;

    public FrameTask Collect(EntityId collector, EntityId collectible) => StartCoroutine(PickUp(collector, collectible));

    public override void OnDisable()
    {
        base.OnDisable();
        // Ids left here would still count as taken after the module is enabled again.
        collected.Clear();
    }

    protected override IEnumerator Initialize_Internal() => LoadConfig<CollectibleModuleConfig>(asset => config = asset);

    protected override IEnumerator OnEnable()
    {
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Collectible, OnCollectibleSpawn);
        EntityModule.SpawnListener.ListenDespawn(EEntityType.Collectible, (id, _) => collected.Remove(id));
        yield break;
    }

    /// <summary>What the room still has was not picked up as far as it knows.</summary>
    protected override IEnumerator OnResync()
    {
        foreach (var id in EntityModule.GetEntityIds(entity => collected.Contains(entity.Id)))
        {
            // Once forgotten, the piece can be picked up again, so the visual that PickUp hid has
            // to come back too.
            collected.Remove(id);
            SetVisible(id, true);
        }

        yield break;
    }

    private IEnumerator CollectAll(EntityId collector, int tile)
    {
        // FindAll makes a list of its own, so destroying pieces during the loop below does not
        // disturb it.
        var lying = GridModule.GetEntitiesOnTile(tile).FindAll(id => EntityModule.GetEntity(id).Type == EEntityType.Collectible && !collected.Contains(id));
        if (lying.Count == 0)
        {
            yield break;
        }

        // Raised once for the tile, however many pieces lie there, and before the first is taken.
        yield return GameEngine.FindModule<IGuide>()?.NotifyTutorialEvent(ETutorialEvent.CollectablePickedUp);
        foreach (var collectible in lying)
        {
            yield return Collect(collector, collectible);
        }
    }

    private IEnumerator PickUp(EntityId collector, EntityId id)
    {
        // The order matters: Add both asks and marks, so it comes after the tests that turn a
        // pickup down without taking the piece. A second call for the same id gets false and stops
        // here.
        if (EntityModule.GetEntity(id).Definition is not CollectibleDefinition definition
            || !GridModule.IsOnBoard(collector)
            || !collected.Add(id)
            || !definition.PickUpEffect.IsValid)
        {
            yield break;
        }

        GamePlayEngine.Module<ICommandModule>().GetCommand<PickCollectableEvent>()
            .SendEvent(PlayerModule.LocalPlayerId, EntityModule.GetPlayerId(collector), definition.CollectableType);

        // Picture and sound are chosen together by the effective state of the clock, so the two
        // cannot differ in time of day.
        var (effect, sound) = ClockModule.EffectiveState.IsDay
            ? (Config.VfxCollectOutDay, definition.PickUpSfxDay)
            : (Config.VfxCollectOutNight, definition.PickUpSfxNight);
        GameEngine.Module<ISoundModule>().PlaySound(sound);
        GameEngine.Module<IVfxModule>().SpawnVfx(GridModule.IndexToWorld(GridModule.GetEntityTile(id)), effect, pickUpVfxArgs);
        // Hidden at once but destroyed only after the cast, which is still given its id.
        SetVisible(id, false);

        // The spell lands where the collector stands now, which need not be the tile of the piece
        // when Collect is called directly.
        int[] tiles = [GridModule.GetEntityTile(collector)];
        yield return GamePlayEngine.Module<ISpellModule>().Cast(definition.PickUpEffect, tiles, id);

        // A gem too: left in the room's books, it would lie there again for a player who was away, to be taken twice.
        EntityModule.EntitySystem<EntityDestroyedEntitySystem>().DestroyEntity(id);
    }

    private void SetVisible(EntityId id, bool isVisible) => EntityModule.GetEntityInstance(id)?.Visual.Object.SetActive(isVisible);

    private void OnCollectibleSpawn(EntityInfo info)
    {
        // Other collectibles appear without an entrance animation.
        if (EntityModule.GetEntity(info.id).Definition is CollectibleDefinition { CollectableType: ECollectableType.Gem })
        {
            EntityModule.GetEntityInstance(info.id)?.GetComponentsInChildren<Animator>().ForEach(animator => animator.SetTrigger(GemEntrance));
        }
    }
}
