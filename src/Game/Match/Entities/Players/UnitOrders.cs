using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Actions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>The orders that a unit can be given on the board as it is now. It shows nothing and changes nothing.</summary>
public sealed class UnitOrders
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IGridModule gridModule = GamePlayEngine.Module<IGridModule>();
    private readonly ISpellModule spellModule = GamePlayEngine.Module<ISpellModule>();
    private readonly IGameActionModule actions = GamePlayEngine.Module<IGameActionModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();

    /// <summary>Whether it still has its move and no status holds it.</summary>
    private readonly bool hasMove;

    public UnitOrders(Entity unit)
    {
        Unit = unit;
        Origin = gridModule.GetEntityTile(unit.Id);
        hasMove = actions.CanDoAction(unit.Id, EPlayerActionType.Move)
            && entityModule.EntitySystem<CanMoveEntitySystem>().CanMove(unit.Id, ignoreNonRoot: false);
        CanCombat = actions.CanDoAction(unit.Id, EPlayerActionType.Combat)
            && !statusModule.HasRestriction(unit.Id, EStatusRestriction.NoAttack);
    }

    public Entity Unit { get; }

    /// <summary>Where it stands.</summary>
    public int Origin { get; }

    /// <summary>Also false when there is no tile to go to: it may be too slow, or hemmed in.</summary>
    public bool CanMove => MoveCandidates.Any(tile => tile != Origin);

    /// <summary>Whether it still has its move, but nowhere to go with it.</summary>
    public bool IsStuck => !CanMove && actions.CanDoAction(Unit.Id, EPlayerActionType.Move);

    public bool CanCombat { get; }

    public bool CanAct => CanMove || CanCombat;

    /// <summary>Nothing on the way holds up who flies, but a trap strikes them where they land.</summary>
    public bool Flies => entityModule.GetEntityMovementType(Unit.Id) == EMovementType.FLY;

    /// <summary>The status that keeps it from a move that it still has, if one does.</summary>
    public CompositeStatus? MoveHeldBy => FindHolder(EPlayerActionType.Move, EStatusRestriction.NoMove);

    /// <summary>The status that keeps the unit from attacking, if one does.</summary>
    public CompositeStatus? AttackHeldBy => FindHolder(EPlayerActionType.Combat, EStatusRestriction.NoAttack);

    /// <summary>The tiles on which a move may end, its own among them; none when it may not move.</summary>
    public IReadOnlyList<int> MoveCandidates => field ??= hasMove ? TilesWithin(MoveRange) : [];

    /// <summary>The tiles to which a person can send it: on the way to the others it would be held up.</summary>
    public IReadOnlyList<int> Destinations => field ??= [.. MoveCandidates.Where(tile => tile == Origin || EndOf(PathThrough([tile])) == tile)];

    /// <summary>The units that it can attack, if need be after a move.</summary>
    public IEnumerable<EntityId> Targets =>
        entityModule.GetEntityIds(static other => other.IsUnit).Where(other => Attack(other, []) is not null);

    /// <summary>Several statuses together may take more from it than it has.</summary>
    public int MoveRange => Math.Max(0, GamePlayEngine.Module<IStatsModule>().GetStatValue(Unit.StatsPackId, EStat.MoveRange));

    /// <summary>The tiles from which it may attack, the nearest first, and of those as near the ones that do not hold it up. Open traps come last.</summary>
    private int[] Standpoints => field ??=
    [
        .. MoveCandidates.Append(Origin).Distinct()
            .OrderBy(OpenTraps.Contains)
            .ThenBy(tile => gridModule.Pathfinder.GetDistanceBetweenTiles(Origin, tile))
            .ThenBy(IsHeldUpAt),
    ];

    /// <summary>The tiles on which a trap that the player sees would strike it. None for the opponent's units: what those see is not drawn here.</summary>
    private int[] OpenTraps => field ??= Unit.OwnerId != GamePlayEngine.Module<IPlayerModule>().LocalPlayerId ? [] :
    [
        .. MoveCandidates.Where(tile => IsMetBy(EGridFlag.Trap_Team0, tile) && gridModule.GetEntitiesOnTile(tile).Exists(IsOpenTrap)),
    ];

    private Dictionary<int, Entity> EnemyByTile => field ??= entityModule.Entities
        .Where(other => other.IsUnit && other.OwnerId != Unit.OwnerId && gridModule.IsOnBoard(other.Id))
        .DistinctBy(other => gridModule.GetEntityTile(other.Id))
        .ToDictionary(other => gridModule.GetEntityTile(other.Id));

    public static GridPattern MovePatternOf(Entity unit)
    {
        var pack = GamePlayEngine.Module<IStatsModule>().GetStatsPack(unit.StatsPackId) ?? throw new InvalidOperationException($"{unit} has no stats.");
        return GameEngine.Module<IDatabasesModule>().GridPaterns[pack.MovePatternId];
    }

    /// <summary>The attack that it will have on a tile. Every search goes by the ranged one, also that for a neighbour.</summary>
    public SpellId AttackFrom(int tile, bool isRanged = true) => entityModule.GetEntityBasicAttack(Unit.Id, isRanged, afterMove: tile != Origin);

    /// <summary>Where a move of this range could end, whether or not it may move.</summary>
    public List<int> TilesWithin(int range) => gridModule.Pathfinder.GetTilesAccessibleFrom(Origin, range, Unit.Id, MovePatternOf(Unit), EBoardOrientation.UP);

    /// <summary>The tiles in the range of its attack from a tile.</summary>
    /// <param name="ignoreSight">Also those that something hides.</param>
    public int[] AttackArea(int from, bool ignoreSight)
    {
        var attack = GameEngine.Module<IDatabasesModule>().Spells[AttackFrom(from)];
        return spellModule.GetSpellArea(attack.CastPattern, attack.NeedLineOfSight && !ignoreSight, from, Unit.Id);
    }

    /// <summary>The move over these of the <see cref="Destinations"/>, one after the other.</summary>
    public MovementResult MoveThrough(IEnumerable<int> waypoints) => new(Unit.Id, PathThrough(waypoints), null, SpellId.Invalid);

    /// <summary>The attack from the nearest tile that allows it and that nothing keeps it from; nothing where there is none.</summary>
    /// <param name="waypoints">Lead to that tile, unless the unit stands there already or cannot go that way.</param>
    public MovementResult? Attack(EntityId target, IReadOnlyCollection<int> waypoints)
    {
        foreach (var from in AttackOrigins(target))
        {
            var path = from == Origin ? null : PathThrough(waypoints.Append(from));
            if (path is null || CanFollow(path))
            {
                return BlowFrom(from, target) with { Path = path };
            }
        }

        return waypoints.Count > 0 ? Attack(target, []) : null;
    }

    /// <summary>Whether nothing but guards and traps keeps it from attacking the unit.</summary>
    public bool IsGuarded(EntityId target) => AttackOrigins(target).Any() && Attack(target, []) is null;

    /// <summary>Whether the unit is within range of a tile from which this one may attack, hidden or not.</summary>
    public bool IsInRange(EntityId target) => Standpoints.Any(from => AttackArea(from, ignoreSight: true).Contains(gridModule.GetEntityTile(target)));

    /// <summary>The attack alone, as from a tile within its range. Against a neighbour that is its melee attack.</summary>
    public MovementResult BlowFrom(int tile, EntityId target)
    {
        var attacked = gridModule.GetEntityTile(target);
        return new MovementResult(Unit.Id, null, [attacked], AttackFrom(tile, isRanged: gridModule.Pathfinder.StepsBetween(tile, attacked) > 1));
    }

    public bool WillKill(EntityId target, MovementResult attack) =>
        spellModule.WillKillUnit(attack.Spell, gridModule.GetEntityTile(target), Unit.Id, target);

    /// <summary>The units that it could attack if it stood on a tile, in the order of its attack's pattern. An attack is aimed at a unit, never beside it.</summary>
    public List<Entity> TargetsFrom(int from)
    {
        var (attack, enemies) = (AttackFrom(from), EnemyByTile);
        var needsSight = GameEngine.Module<IDatabasesModule>().Spells[attack].NeedLineOfSight;
        List<Entity> targets = [];
        foreach (var tile in AttackArea(from, ignoreSight: true))
        {
            if (enemies.TryGetValue(tile, out var enemy)
                && (!needsSight || gridModule.Pathfinder.HasLineOfSight(from, tile, Unit.Id))
                && spellModule.GetSpellTargets(attack, [tile], Unit.Id).Exists(hit => hit.EntityId == enemy.Id))
            {
                targets.Add(enemy);
            }
        }

        return targets;
    }

    public TilePath PathThrough(IEnumerable<int> waypoints)
    {
        var steps = MovePatternOf(Unit).GetGridPattern(EBoardOrientation.UP);
        var (path, from) = (TilePath.Empty, Origin);
        foreach (var to in waypoints)
        {
            path = path.Merge(FindWay(from, to, steps));
            from = to;
        }

        return path;
    }

    /// <summary>Whether nothing holds it up on the way, and the way is no longer than its range. Only the direct way may be: it leads round others.</summary>
    public bool CanFollow(TilePath path)
    {
        var end = path.Tiles[^1];
        return EndOf(path) == end && (path.Length - 1 <= MoveRange || path.Length <= PathThrough([end]).Length);
    }

    /// <summary>The tile on which it is held up, or else the last. A hidden trap may end the move, too, but of those the player does not know.</summary>
    public int EndOf(TilePath path) => path.Tiles.Skip(1).FirstOrDefault(tile => IsHeldUpAt(tile) && gridModule.IsFreeFor(tile, Unit.Id), path.Tiles[^1]);

    /// <summary>Whether an enemy's guard stops it on that tile, or a trap that the player sees.</summary>
    public bool IsHeldUpAt(int tile) => !Flies && (IsMetBy(EGridFlag.Guard_Team0, tile) || OpenTraps.Contains(tile));

    private CompositeStatus? FindHolder(EPlayerActionType action, EStatusRestriction restriction) =>
        actions.CanDoAction(Unit.Id, action) ? statusModule.GetStatuses(Unit.Id).FirstOrDefault(status => status.HasRestriction(restriction)) : null;

    private bool IsMetBy(EGridFlag enemies, int tile) => gridModule.TileHasFlag(
        tile, gridModule.GetTeamFlag(enemies, EEntitySide.Enemy, Unit.OwnerId) & ~gridModule.FlagBypass.GetGridBypassFlag(Unit.Id));

    private bool IsOpenTrap(EntityId piece) => entityModule.GetEntity(piece) is { Type: EEntityType.Trap } trap && trap.OwnerId != Unit.OwnerId
        && entityModule.GetEntityInstance(piece) is { Visual.Object.IsActive: true };

    /// <summary>Round the traps that the player sees, where there is a way.</summary>
    private TilePath FindWay(int from, int to, IReadOnlyList<Point> steps)
    {
        if (!Flies && OpenTraps is not [] && Search([.. MoveCandidates.Where(tile => tile == to || !OpenTraps.Contains(tile))]) is { Tiles: [.., var end] } round && end == to)
        {
            return round;
        }

        return Search(MoveCandidates);

        TilePath Search(IReadOnlyList<int> tiles) => gridModule.Pathfinder.Pathfind(from, to, steps, MoveRange, Unit.Id, tiles, tryToAvoidDanger: false);
    }

    /// <summary>The tiles from which it could hit the unit, the nearest first.</summary>
    private IEnumerable<int> AttackOrigins(EntityId target) =>
        CanCombat ? Standpoints.Where(from => TargetsFrom(from).Exists(enemy => enemy.Id == target)) : [];
}
