/*
 * Holds the pieces of the running match and answers what others ask of them. Queries read copies
 * of the records in the registry, so a change goes through a setter that writes the altered copy
 * back. Pieces enter through the spawner and leave through RemoveEntity, which tells the spawn
 * listener. Initialize_Internal has to build the systems before OnEnable uses one of them, starts
 * the numbering and follows the room's counter. OnResync brings the registry into line with the
 * room's list, and OnDisable empties it.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Spawning;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Protocol;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Presentation.Camera;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities;

/// <inheritdoc cref="IEntityModule"/>
public sealed class EntityModule : BaseGameplayModule, IEntityModule
{
    private readonly EntityManagement registry = new();
    private readonly SpawnListenerInternal spawnListener = new();
    /// <summary>
    /// Keyed by concrete class and empty until Initialize_Internal has run; EntitySystem throws for
    /// a class that is not in it.
    /// </summary>
    private Dictionary<Type, object> systems = [];
    /// <summary>
    /// The next free number. Within a match it only grows, through CreateEntityId and CountOnFrom.
    /// </summary>
    private int nextEntityId = 1;

    public event Action<EntityId, EntityId>? SelectionChanged;

    public override string Id => nameof(IEntityModule);

    public ISpawnListener SpawnListener => spawnListener;

    public IReadOnlyList<Entity> Entities => registry.All;

    public EntityId SelectedEntityId { get; private set; } = EntityId.Invalid;

    public bool IsResyncing { get; private set; }

    private EntitySpawner Spawner => field ??= new EntitySpawner(registry, spawnListener);

    private IPhotonProperties Properties => field ??= GamePlayEngine.Module<IGameplayProtocolModule>().Properties;

    private IGuardZoneModule GuardZoneModule => field ??= GamePlayEngine.Module<IGuardZoneModule>();

    public T EntitySystem<T>()
        where T : class => (T)systems[typeof(T)];

    public Entity GetEntity(EntityId id) => registry.GetEntity(id);

    public List<Entity> GetEntities(EntityFilter filter) => registry.GetEntities(filter);

    public List<Entity> GetEntities(PlayerId sourceOwner, TargetValidationBlock validation) =>
        GetEntities(entity => validation.IsValid(sourceOwner, entity));

    public List<EntityId> GetEntityIds(EntityFilter filter) => GetEntities(filter).ConvertAll(entity => entity.Id);

    public List<Entity> GetEntitiesForOwner(PlayerId owner) => GetEntities(entity => entity.OwnerId == owner);

    public List<EntityId> GetEntitiesIdForOwner(PlayerId owner) => GetEntityIds(entity => entity.OwnerId == owner);

    public Entity GetPlayerHero(PlayerId owner)
    {
        for (var i = 0; i < Entities.Count; i++)
        {
            if (Entities[i] is { Type: EEntityType.Hero } hero && hero.OwnerId == owner)
            {
                return hero;
            }
        }

        return Entity.None;
    }

    public PlayerId GetPlayerId(EntityId id) => GetEntity(id).OwnerId;

    public EntityInstance? GetEntityInstance(EntityId id) => registry.GetInstance(id);

    /// <summary>
    /// A valid override wins over the definition's day and night attacks, except after a move when
    /// it holds only while standing still. With such a melee override and afterMove true, the
    /// answer by day is MeleeBasicAttackDay. Anything but a character, an unknown identifier
    /// included, has no attack.
    /// </summary>
    public SpellId GetEntityBasicAttack(EntityId id, bool isRanged, bool afterMove = false)
    {
        var entity = GetEntity(id);
        if (entity.Definition is not CharacterDefinition character)
        {
            return SpellId.Invalid;
        }

        var (replacement, byDay, byNight) = isRanged
            ? (entity.RangedBasicAttackOverride, character.RangedBasicAttackDay, character.RangedBasicAttackNight)
            : (entity.MeleeBasicAttackOverride, character.MeleeBasicAttackDay, character.MeleeBasicAttackNight);
        return replacement.IsValid && !(afterMove && entity.HasAttackOfStandingStill) ? replacement : ClockModule.EffectiveState.IsDay ? byDay : byNight;
    }

    /// <summary>
    /// Takes the override first, then the stats for the current day or night, read from the level 1
    /// pack whatever the piece's level. A flyer on a tile that an enemy guards counts as a walker,
    /// even when an override makes it fly. Anything but a character walks.
    /// </summary>
    public EMovementType GetEntityMovementType(EntityId id)
    {
        var entity = GetEntity(id);
        if (entity.Definition is not CharacterDefinition character)
        {
            return EMovementType.WALK;
        }

        var movementType = entity.MovementTypeOverride != EMovementType.NONE
            ? entity.MovementTypeOverride
            : Databases.Stats[character.GetStatsPackId(ClockModule.EffectiveState, level: 1)].MovementType;
        return movementType == EMovementType.FLY && GuardZoneModule.IsTileEnemyGuardZone(id, GridModule.GetEntityTile(id))
            ? EMovementType.WALK
            : movementType;
    }

    /// <summary>
    /// Replaces both overrides and the flag together, so SpellId.Invalid for either brings back the
    /// definition's attack. For an unknown identifier the copy is that of Entity.None, which the
    /// registry ignores.
    /// </summary>
    public void SetBasicAttackOverride(EntityId id, SpellId melee, SpellId ranged, bool untilMove = false) =>
        registry.UpdateEntity(GetEntity(id) with { MeleeBasicAttackOverride = melee, RangedBasicAttackOverride = ranged, HasAttackOfStandingStill = untilMove });

    public void SetMovementTypeOverride(EntityId id, EMovementType movementType) =>
        registry.UpdateEntity(GetEntity(id) with { MovementTypeOverride = movementType });

    /// <summary>
    /// Works as a toggle: with 5 selected, asking for 5 again selects nothing and raises
    /// SelectionChanged with 5 and the invalid identifier. Asking for 7 instead raises it with 5
    /// and 7.
    /// </summary>
    public void UpdateSelectedEntity(EntityId id)
    {
        var before = SelectedEntityId;
        SelectedEntityId = id == before ? EntityId.Invalid : id;
        if (SelectedEntityId.IsValid)
        {
            PlayerModule.ShowSelectedCharacterVfx(id, true);
        }
        else if (before.IsValid)
        {
            PlayerModule.ShowSelectedCharacterVfx(before, false);
        }

        SelectionChanged?.Invoke(before, SelectedEntityId);
    }

    public FrameTask? FocusOnEntity(EntityId id) => GamePlayEngine.Module<ICameraModule>().ScrollTo(id);

    public EntityId CreateEntityId() => new(nextEntityId++);

    public FrameTask SpawnEntity(IReadOnlyList<EntityInfo> infos) => StartCoroutine(Spawner.Spawn(infos, areNew: true));

    public FrameTask SpawnEntity(EntityInfo info) => SpawnEntity([info]);

    /// <summary>
    /// The record is read before it goes, because the listener is told its type and owner; by then
    /// GetEntity no longer finds the piece. An identifier without a record does nothing, so a
    /// second call announces nothing.
    /// </summary>
    public void RemoveEntity(EntityId id)
    {
        if (GetEntity(id) is { Exists: true } entity)
        {
            registry.RemoveEntity(id);
            spawnListener.Despawn(entity.Type, id, entity.OwnerId);
        }
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // Disposes of the instances at once, without lingering, and no despawn is announced for
        // them.
        registry.Clear();
        spawnListener.Clear();
        SelectedEntityId = EntityId.Invalid;
    }

    protected override IEnumerator Initialize_Internal()
    {
        object[] all =
        [
            new CanMoveEntitySystem(), new IsDeadEntitySystem(), new OnTileEnterEntitySystem(), new OnTileLeftEntitySystem(),
            new ReceiveDamageEntitySystem(), new ReceiveHealingEntitySystem(), new EntityDestroyedEntitySystem(), new PortalAnimationEntitySystem(),
        ];
        systems = all.ToDictionary(system => system.GetType());
        yield break;
    }

    protected override IEnumerator OnEnable()
    {
        nextEntityId = 1;
        Properties.AddRoomPropertyListener(RoomProperties.Entities, FollowRoomCounter);
        // A spawned piece with number 12 pushes the next number to at least 13, so a number given
        // elsewhere is not handed out again here.
        spawnListener.ListenSpawn(info => CountOnFrom(info.id.Id + 1));
        EntitySystem<EntityDestroyedEntitySystem>().OnEnable();
        yield break;
    }

    protected override IEnumerator OnResync()
    {
        FollowRoomCounter();
        EntitySystem<EntityDestroyedEntitySystem>().OnResync();
        // Null means that the room has no list yet, and the pieces here stay as they are. An empty
        // list goes on and removes them all.
        if (Properties.GetEntityInfos() is not { } listed)
        {
            yield break;
        }

        IsResyncing = true;
        try
        {
            yield return TakeOver(listed);
        }
        finally
        {
            IsResyncing = false;
        }
    }

    private static bool IsRecordOf(Entity entity, EntityInfo info) =>
        entity.Id == info.id && entity.DefinitionId == info.definitionId && entity.OwnerId == info.owner && entity.Level == info.level;

    private IEnumerator TakeOver(List<EntityInfo> listed)
    {
        // What this client created while its line was down may bear a number that the room has given to another piece.
        foreach (var entity in GetEntities(entity => !listed.Exists(info => IsRecordOf(entity, info))))
        {
            RemoveEntity(entity.Id);
        }

        listed.ForEach(PutBack);
        yield return Spawner.Spawn(listed, areNew: false);
        // Sorting comes last, since SortAs passes over identifiers that have no record yet.
        registry.SortAs(listed.Select(info => info.id));
    }

    private void FollowRoomCounter() => CountOnFrom(Properties.GetRoomProperty(RoomProperties.Entities)?.nextId ?? 0);

    // Never back: the room may not have heard yet of a number that was taken here.
    private void CountOnFrom(int id) => nextEntityId = Math.Max(nextEntityId, id);

    private void PutBack(EntityInfo info)
    {
        // A piece without an instance is left to the spawner; one that already stands on its
        // listed tile, or whose listed tile is not on the board, is not moved.
        if (GetEntityInstance(info.id) is not { } instance || GridModule.GetEntityTile(info.id) == info.tile || !GridModule.IsTile(info.tile))
        {
            return;
        }

        GameEngine.Platform.Log.Info($" Resyncing {info.id} ({info.definitionId})");
        GridModule.MoveEntity(info.tile, info.id, (EBoardOrientation)info.orientation);
        instance.Visual.Teleport(info.tile);
    }
}
