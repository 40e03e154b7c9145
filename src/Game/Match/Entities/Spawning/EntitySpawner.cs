/*
 * Turns the room's records of pieces into pieces on the board, one after another. The private
 * Spawn checks a record, loads the templates, then calls Create to register, place, show and
 * announce the piece without a pause; a new piece goes on to Arrive for its landing and its entry
 * to the tile. The registry decides between rival spawns of one id: it is asked before the load
 * and again after it.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Entities.Spawning;

/// <summary>
/// Brings pieces into the match. It loads a piece's templates first and does all else in one step, so nobody meets half
/// a piece, and a spawn that is stopped leaves nothing behind.
/// </summary>
internal sealed class EntitySpawner(EntityManagement registry, SpawnListenerInternal listener)
{
    private static readonly EntityDefinitionVariant allyVariant = new("ally");
    private static readonly EntityDefinitionVariant enemyVariant = new("enemy");

    private readonly EntityFactory factory = new();
    private readonly IDatabasesModule databases = GameEngine.Module<IDatabasesModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly IMapModule mapModule = GamePlayEngine.Module<IMapModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly ISkinModule skinModule = GamePlayEngine.Module<ISkinModule>();
    private readonly OnTileEnterEntitySystem tileEntry = GamePlayEngine.Module<IEntityModule>().EntitySystem<OnTileEnterEntitySystem>();

    /// <param name="areNew">Each enters its tile, with all that follows from it. One that the room has already is simply there, and sets off nothing.</param>
    public IEnumerator Spawn(IEnumerable<EntityInfo?> infos, bool areNew)
    {
        foreach (var info in infos)
        {
            yield return Spawn(info, areNew);
        }
    }

    private IEnumerator Spawn(EntityInfo? info, bool isNew)
    {
        if (info is not { id.IsValid: true })
        {
            GameEngine.Platform.Log.Error("Cannot create an entity instance with an invalid id.");
            yield break;
        }

        if (!databases.Entities.TryGetValue(info.definitionId, out var definition) || !gridModule.IsTile(info.tile))
        {
            GameEngine.Platform.Log.Error($"Cannot spawn entity {info.id} of the definition {info.definitionId} on tile {info.tile}.");
            yield break;
        }

        // A repeated record is no error: the piece that is here stays untouched, and the load is
        // saved.
        if (registry.Contains(info.id))
        {
            yield break;
        }

        var instance = new EntityInstance(info.id, definition, definition.Type == EEntityType.Hero ? skinModule.GetHeroSkins(info.owner) : []);
        try
        {
            yield return instance.LoadEntityVisual();

            // A resynchronisation and a command may both have set out to spawn it.
            if (registry.Contains(info.id))
            {
                yield break;
            }

            Create(info, definition, instance, isNew);
        }
        finally
        {
            // Runs after success, a lost race, an exception, or a stop that disposes of the
            // iterator. Only an instance that the registry holds has found an owner. Asking for
            // the id alone would leak this copy when another has won.
            if (registry.GetInstance(info.id) != instance)
            {
                instance.Dispose();
            }
        }

        if (isNew)
        {
            yield return Arrive(info, definition, instance);
        }
    }

    /// <summary>
    /// The order matters. The entity and its look are worked out before anything is registered, the
    /// statuses wait until the piece is on its tile, and the listeners come last, because they look
    /// the piece up by its id, as the watch on hit points does to find its stats pack.
    /// </summary>
    private void Create(EntityInfo info, EntityDefinition definition, EntityInstance instance, bool isNew)
    {
        var entity = factory.CreateEntity(info, definition);
        // A portal on the Left side faces RIGHT, any other LEFT, and its look depends on whether
        // that side is the local player's. A piece that is not a portal on a portal point takes
        // its recorded orientation and the current day or night look.
        var (orientation, variant) = LookOf(info, definition);
        registry.Add(entity, instance);
        gridModule.AddEntityToTile(info.tile, info.id, orientation);

        var visual = instance.CreateEntityVisual(entity, variant);
        visual.SetPosition(gridModule.IndexToWorld(info.tile));
        // Only a new hireling starts in the air, since Arrive brings it down with JumpFromSky. A
        // restored one never gets to Arrive.
        visual.IsAloft = isNew && definition.Type == EEntityType.Hireling;
        if (entity.Type != EEntityType.Trap)
        {
            visual.SetRotation(orientation);
        }

        factory.ApplyOnSpawnEffect(entity);
        listener.Spawn(entity.Type, info);
    }

    /// <summary>A portal faces the middle of the board, and shows whose it is.</summary>
    private (EBoardOrientation Orientation, EntityDefinitionVariant Variant) LookOf(EntityInfo info, EntityDefinition definition) =>
        definition.Type == EEntityType.Portal && mapModule.PortalPoints.FirstOrDefault(point => point.TileId == info.tile) is { } portal
            ? (portal.BoardSideId == BoardSideId.Left ? EBoardOrientation.RIGHT : EBoardOrientation.LEFT,
                portal.BoardSideId == playerModule.GetLocalPlayerInfo().BoardSide ? allyVariant : enemyVariant)
            : ((EBoardOrientation)info.orientation, skinModule.CurrentDayNightVariant);

    private IEnumerator Arrive(EntityInfo info, EntityDefinition definition, EntityInstance instance)
    {
        FocusOnEntitySpawnSequence? presentation = null;
        if (definition.Type == EEntityType.Hireling)
        {
            // Started before the jump but awaited at the very end, so that it runs alongside the
            // landing and the entry to the tile.
            presentation = GamePlayEngine.Module<IScriptedSequenceModule>().Execute<FocusOnEntitySpawnSequence>(focus => focus.Init(info.id));
            GameEngine.Module<ISfxModule>().RaiseEvent(VoEventId.spawnGame, info.definitionId);
            yield return instance.Visual.JumpFromSky();
        }

        // The piece enters as if it had walked here and stopped. Null leaves nothing to wait for.
        if (tileEntry.OnTileEnter(info.id, info.tile, isLastMove: true, EMovementType.WALK) is { } entry)
        {
            yield return entry;
        }

        if (presentation is not null)
        {
            yield return presentation;
        }
    }
}
