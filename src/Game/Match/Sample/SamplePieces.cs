/*
 * Keeps the pieces of the sample match in one table by id, and answers from it both as entity
 * module and as spawn listener. Spawn builds a piece, puts it on its tile, and only then enters it
 * in the table and tells the listeners; Despawn goes the other way and destroys the object last.
 * Four small systems, found by type through EntitySystem, tell whether a piece is dead or can
 * move, and note entered and left tiles in the shared journal. The one for arrivals also runs
 * TileEffect, which is set from outside.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Sample;

/// <summary>The pieces of the <see cref="SampleMatch"/>.</summary>
internal sealed class SamplePieces : SampleModule<IEntityModule>, IEntityModule, ISpawnListener
{
    /// <summary>
    /// Holds the pieces in the order in which they were spawned, and All shows them so.
    /// </summary>
    private readonly OrderedDictionary<EntityId, SamplePiece> pieces = [];
    private readonly SampleJournal journal;
    private readonly object[] systems;
    private Action<EntityInfo>? spawned;
    private Action<EntityId, PlayerId>? despawned;
    /// <summary>
    /// Raised before it is used, so the first piece gets 1. Clearing the table does not reset it,
    /// so an id is not given out twice.
    /// </summary>
    private int lastId;

    public SamplePieces(SampleJournal journal)
    {
        this.journal = journal;
        systems = [new Deaths(this), new Roots(this), new Arrivals(this), new Departures(journal)];
    }

    /// <summary>What the tile that a piece has entered does to it; nothing where it gives no procedure.</summary>
    public Func<SamplePiece, IEnumerator?>? TileEffect { get; set; }

    public IReadOnlyList<SamplePiece> All => pieces.Values;

    public ISpawnListener SpawnListener => this;

    /// <summary>
    /// Throws for an id that is not in the table, while GetEntity and its neighbours answer with a
    /// default.
    /// </summary>
    public SamplePiece this[EntityId id] => pieces[id];

    /// <param name="prepare">Sets its rules and looks before the board learns of it.</param>
    public SamplePiece Spawn(
        EntityDefinitionId definitionId, PlayerId owner, int tile,
        EBoardOrientation orientation = EBoardOrientation.UP, Action<SamplePiece>? prepare = null)
    {
        var definition = GameEngine.Module<IDatabasesModule>().Entities[definitionId];
        var flags = GamePlayEngine.Module<IGridModule>().GetTeamFlag(definition.BaseGridFlags, EEntitySide.Ally, owner);
        var template = definition.Type is EEntityType.Hero or EEntityType.Hireling ? "board/sample/Unit" : "board/sample/Thing";
        var piece = GameEngine.Platform.Assets.Get<Template>(template).Instantiate<SamplePiece>(GameEngine.Platform);
        piece.Init(new Entity(new EntityId(++lastId), definitionId, definition, owner, flags), journal);
        // The piece has its entity before it is placed, prepare works while no listener knows of
        // it, and the table holds it before the listeners run, so that they can look it up.
        piece.Teleport(tile);
        prepare?.Invoke(piece);
        pieces.Add(piece.Id, piece);
        spawned?.Invoke(new EntityInfo
        {
            id = piece.Id, definitionId = definitionId, owner = owner, tile = (ushort)tile, orientation = (byte)orientation,
        });
        return piece;
    }

    public void Despawn(SamplePiece piece)
    {
        // Out of the table first, so a listener that asks for this id already gets Entity.None.
        pieces.Remove(piece.Id);
        despawned?.Invoke(piece.Id, piece.Entity.OwnerId);
        piece.Object.Destroy();
    }

    /// <summary>
    /// Throws where none of the systems is of the type asked for.
    /// </summary>
    public T EntitySystem<T>()
        where T : class => systems.OfType<T>().First();

    public Entity GetEntity(EntityId id) => pieces.GetValueOrDefault(id)?.Entity ?? Entity.None;

    public EntityInstance? GetEntityInstance(EntityId id) => pieces.GetValueOrDefault(id)?.Instance;

    public EMovementType GetEntityMovementType(EntityId id) => pieces.GetValueOrDefault(id)?.MovementType ?? EMovementType.WALK;

    public void ListenSpawn(Action<EntityInfo> callback) => spawned += callback;

    public void ListenDespawn(Action<EntityId, PlayerId> callback) => despawned += callback;

    public override void OnDisable()
    {
        base.OnDisable();
        (spawned, despawned) = (null, null);
        // The callbacks are gone by now, so this clearing tells nobody. The copy is needed because
        // Despawn changes the table that All shows.
        All.ToList().ForEach(Despawn);
    }

    private sealed class Deaths(SamplePieces owner) : IsDeadEntitySystem
    {
        /// <summary>
        /// An id that is not in the table counts as dead, and so does a despawned piece.
        /// </summary>
        public override bool IsDead(EntityId id) => owner.pieces.GetValueOrDefault(id)?.IsDead ?? true;
    }

    private sealed class Roots(SamplePieces owner) : CanMoveEntitySystem
    {
        /// <summary>
        /// An anchored piece cannot move at all; a rooted one can when ignoreNonRoot is set.
        /// </summary>
        public override bool CanMove(EntityId id, bool ignoreNonRoot) => !owner[id].IsAnchored && (ignoreNonRoot || !owner[id].IsRooted);
    }

    private sealed class Departures(SampleJournal journal) : OnTileLeftEntitySystem
    {
        public override FrameTask? OnTileLeft(EntityId id, int tileIndex)
        {
            journal.Note($"leave {tileIndex}");
            return null;
        }
    }

    private sealed class Arrivals(SamplePieces owner) : OnTileEnterEntitySystem
    {
        public override FrameTask? OnTileEnter(EntityId id, int tileIndex, bool isLastMove, EMovementType movementType)
        {
            owner.journal.Note(isLastMove ? $"end on {tileIndex}" : $"enter {tileIndex}");
            // Null, with no task started, where no effect is set or the effect has nothing for
            // this piece.
            return owner.TileEffect?.Invoke(owner[id]) is { } effect ? owner.StartCoroutine(Run(effect)) : null;

            IEnumerator Run(IEnumerator effect)
            {
                if (isLastMove)
                {
                    // On the last tile the piece ends its movement before the effect begins; on a
                    // tile along the way the effect starts at once.
                    yield return owner[id].OnMoveInterrupted(movementType);
                }

                yield return effect;
            }
        }
    }
}
