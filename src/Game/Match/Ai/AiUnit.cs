using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Maps;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Hirelings;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>
/// A unit as its behaviours see it during one decision: whose it is, and what it could cast where. The board does not
/// change meanwhile, so each answer is worked out once.
/// </summary>
public sealed class AiUnit(Entity entity, AiBlackboard blackboard)
{
    /// <summary>How far every leap takes a hero.</summary>
    private const int LeapRange = 2;

    /// <summary>The part of its health that a hero risks at most.</summary>
    private const float MostRisk = 0.8f;

    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly ISpellModule spellModule = GamePlayEngine.Module<ISpellModule>();
    private readonly Dictionary<SpellId, List<int>> possibleTiles = [];

    public Entity Entity => entity;

    public EntityId Id => entity.Id;

    public bool IsHero => entity.Type == EEntityType.Hero;

    public AiBlackboard Blackboard => blackboard;

    /// <summary>What a person could tell it to do. The bot keeps to the same.</summary>
    public UnitOrders Orders { get; } = new(entity);

    public int Tile => Orders.Origin;

    public int Health => GamePlayEngine.Module<IStatsModule>().GetStatValue(entity.StatsPackId, EStat.HitPoints);

    public PlayerId Owner => entity.OwnerId;

    public PlayerId Opponent => playerModule.OpponentId(Owner);

    /// <summary>Missing on a board without it; so is <see cref="EnemyHero"/>.</summary>
    public UnitOrders? OwnHero => field ??= HeroOf(Owner);

    public UnitOrders? EnemyHero => field ??= HeroOf(Opponent);

    public int OwnPortalTile => GetPortalTile(Owner);

    public int OpponentPortalTile => GetPortalTile(Opponent);

    /// <summary>Whether the enemy hero might be on its portal before anybody of its own side.</summary>
    public bool IsPortalOpen => TurnsHome(NearestHome, NearestHome.Origin) >= EnemyTurns;

    /// <summary>Whether another of its side would be on their portal in time.</summary>
    public bool IsRelieved => !IsPortalOpen && NearestHome.Unit.Id != Id;

    /// <summary>So soon the enemy hero might be on its portal.</summary>
    private int EnemyTurns => EnemyHero is { } enemy
        ? Turns(StepsBetween(enemy.Origin, OwnPortalTile), enemy.MoveRange, Leaps(Opponent) ? LeapRange : 0)
        : int.MaxValue;

    /// <summary>
    /// Of its side's units the one that is soonest on their portal, rather a hireling than the hero. Who is too far away and has no
    /// move left in this turn is none to rely on.
    /// </summary>
    private UnitOrders NearestHome => field ??= entityModule.GetEntities(other => other.IsUnit && other.OwnerId == Owner)
        .Select(static other => new UnitOrders(other))
        .OrderByDescending(other => TurnsHome(other, other.Origin) < EnemyTurns || other.CanMove)
        .ThenBy(other => TurnsHome(other, other.Origin)).ThenBy(static other => other.Unit.Type == EEntityType.Hero)
        .First();

    /// <summary>The enemy's units, its hero first, each with the tiles that it is likely to step on in its next move: those towards this one.</summary>
    public IReadOnlyList<(EEntityType Type, IReadOnlyList<int> Steps)> EnemyMoves => field ??=
    [
        .. entityModule.GetEntities(other => other.IsUnit && other.OwnerId == Opponent)
            .OrderByDescending(static other => other.Type == EEntityType.Hero)
            .Select(static other => new UnitOrders(other))
            .Select(enemy => (enemy.Unit.Type, enemy.FindPathNoMoveRange(Tile).Tiles.Skip(1).Take(enemy.MoveRange).ToArray())),
    ];

    /// <summary>The enemies that can strike, each with the steps that its next blow reaches and what that takes.</summary>
    private IReadOnlyList<(int Tile, int Reach, int Damage)> Threats => field ??= FindThreats();

    /// <summary>The tiles by which its move towards a target falls short in this decision, once they are drawn.</summary>
    public int? MoveModifier { get; set; }

    /// <summary>What brings most of all that it can do, once that is found.</summary>
    public IReadOnlyList<AiBehaviorInfo> BestActions { get; set; } = [];

    /// <summary>The cards of its owner's hand that it can cast now, in the hand's order, but for those that come too late.</summary>
    public IReadOnlyList<SpellId> CastableSpells => field ??= FindCastableSpells();

    /// <summary>Its active ability, if it can use that now.</summary>
    public SpellId? Ability => IsHero && GamePlayEngine.Module<IInGameAbilityModule>() is var abilities && abilities.CanActivateAbility(Owner) == EUserActionError.None
        ? abilities.GetActivatedSpell(Owner)
        : null;

    /// <summary>The hirelings that it can summon now, in the order of their slots.</summary>
    public IReadOnlyList<SpellId> AvailableSummonSpells => field ??= FindSummonSpells();

    public static SpellDefinition DefinitionOf(SpellId spell) => GameEngine.Module<IDatabasesModule>().Spells[spell];

    public static bool IsHeal(SpellId spell) => DefinitionOf(spell).PowerCategory.HasFlag(EPowerCategory.HEAL);

    public static bool IsTrap(SpellId spell) => DefinitionOf(spell).PowerCategory.HasFlag(EPowerCategory.TRAP);

    /// <summary>
    /// Where it can aim a spell so that this does or hurts something: each tile once for every piece that would be hit. A shove, which
    /// takes two tiles, has none.
    /// </summary>
    public IReadOnlyList<int> GetPossibleTile(SpellId spell)
    {
        if (!possibleTiles.TryGetValue(spell, out var tiles))
        {
            var definition = DefinitionOf(spell);
            possibleTiles[spell] = tiles = definition.TargetingMethod == ETargetingMode.Shove ? [] :
            [
                .. spellModule.GetAvailableTargetsFromTile(spell, Tile, Id, static _ => true)
                    .Select(static target => target.TargetedTile)
                    .Where(tile => definition.TileValidation.IsValid(tile, Id)
                        && (spellModule.FindWaste(spell, Id, [tile]) == EShortfall.None
                            || spellModule.ForeseeDamage(spell, [tile], Id).Values.Any(static loss => loss > 0))),
            ];
        }

        return tiles;
    }

    /// <summary>What the enemies' next blows could take from whoever stands on a tile.</summary>
    public int DangerOn(int tile) => Threats.Where(threat => StepsBetween(threat.Tile, tile) <= threat.Reach).Sum(static threat => threat.Damage);

    /// <summary>Whether the enemies' next blows would leave a hero little or nothing on a tile.</summary>
    public bool IsDeadly(int tile) => IsHero && DangerOn(tile) > Health * MostRisk;

    /// <summary>Where an enemy's next move is likely to lead over the trap, else onto the enemy hero's way, else anywhere.</summary>
    /// <param name="victims">The enemies that count; all without them.</param>
    public int AimTrap(SpellId trap, IReadOnlyList<EEntityType>? victims = null)
    {
        var tiles = GetPossibleTile(trap);
        return EnemyMoves.Where(enemy => victims?.Contains(enemy.Type) != false)
                .Select(enemy => enemy.Steps.Where(tiles.Contains).FirstOrNothing()).OfType<int>().FirstOrNothing()
            ?? EnemyHero?.FindPathNoMoveRange(Tile).Tiles.Where(tiles.Contains).FirstOrNothing()
            ?? tiles.Draw();
    }

    /// <summary>One move on a path; nothing where it leads nowhere, or too far from the portal that the unit guards.</summary>
    public AiBehaviorInfo? MoveAlong(TilePath path) => path.Length > 1 && MayGoTo(path.Tiles[^1]) ? AiBehaviorInfo.Move(Id, path) : null;

    /// <summary>
    /// Whoever is nearest to its portal goes no further away than it can be back before the enemy hero is there. The hero follows
    /// a turn later, when the enemy may have struck that guard down. An enemy far away, or already there, keeps nobody at home.
    /// </summary>
    public bool MayGoTo(int tile)
    {
        if (!Blackboard.GuardsPortal || EnemyTurns is 0 or > 2)
        {
            return true;
        }

        var isNearest = NearestHome.Unit.Id == Id;
        return !(isNearest || IsHero) || TurnsHome(Orders, tile) < EnemyTurns + (isNearest ? 0 : 1);
    }

    private static bool Leaps(PlayerId player) => GamePlayEngine.Module<IInGameAbilityModule>().GetActivatedSpell(player) is { IsValid: true } ability
        && DefinitionOf(ability).GetSpellEffectData<TeleportEntityEffectData>() is not null;

    /// <summary>
    /// A trap that goes before anybody can step on it, or a card that changes day and night in its owner's last turn of either, so that
    /// only the opponent would have a turn of it.
    /// </summary>
    /// <param name="turnsLeft">Of the day or the night, after this one.</param>
    private static bool ComesTooLate(SpellId card, int turnsLeft) => IsTrap(card)
        ? turnsLeft == 0 && DefinitionOf(card).ClockCycle != EClockCycle.None
        : turnsLeft < 2 && DefinitionOf(card).GetSpellEffectData<ModifyTimeEffectData>() is { IsHalfRound: true };

    private static int StepsBetween(int from, int to) => GamePlayEngine.Module<IGridModule>().Pathfinder.StepsBetween(from, to);

    /// <param name="leap">So many steps it saves once, since nobody leaps in each turn.</param>
    private static int Turns(int steps, int range, int leap = 0) => (int)Math.Ceiling(Math.Max(steps - leap, Math.Min(steps, 1)) / (double)Math.Max(1, range));

    /// <summary>As if the enemy slowed it down, which takes one cheap card.</summary>
    private int TurnsHome(UnitOrders unit, int tile) => Turns(StepsBetween(tile, OwnPortalTile), unit.MoveRange - 1);

    private UnitOrders? HeroOf(PlayerId player) => entityModule.GetPlayerHero(player) is { Exists: true } hero ? new UnitOrders(hero) : null;

    private List<(int Tile, int Reach, int Damage)> FindThreats()
    {
        var (statuses, stats) = (GamePlayEngine.Module<IStatusModule>(), GamePlayEngine.Module<IStatsModule>());
        return
        [
            .. entityModule.GetEntities(other => other.IsUnit && other.OwnerId == Opponent && !statuses.HasRestriction(other.Id, EStatusRestriction.NoAttack))
                .Select(static other => new UnitOrders(other))
                .Select(enemy => (
                    enemy.Origin,
                    enemy.AttackArea(enemy.Origin, ignoreSight: true).Select(tile => StepsBetween(enemy.Origin, tile)).DefaultIfEmpty(0).Max()
                        + (statuses.HasRestriction(enemy.Unit.Id, EStatusRestriction.NoMove) ? 0 : enemy.MoveRange),
                    stats.GetStatValue(enemy.Unit.StatsPackId, EStat.AttackDamage))),
        ];
    }

    private int GetPortalTile(PlayerId player) => GamePlayEngine.Module<IMapModule>().GetPortalTileOf(playerModule.GetPlayerInfo(player));

    private List<SpellId> FindCastableSpells()
    {
        var deck = GamePlayEngine.Module<IInGameDeckModule>();
        var isLocal = Owner == playerModule.LocalPlayerId;
        var clock = GamePlayEngine.Module<IClockModule>();
        var turnsLeft = (clock.FullClockLength / 2) - 1 - clock.EffectiveState.NormalizedCycle;
        return !IsHero ? [] :
        [
            .. (isLocal ? deck.ActiveCards : deck.AiActiveCards).Select(static card => card.spellId).Where(spell =>
                (isLocal ? deck.CanUseCard(spell) : deck.AiCanUseCard(spell)) == EUserActionError.None
                && spellModule.CanCastSpell(new SpellCostInfo(Id, DefinitionOf(spell))) == EUserActionError.None
                && !ComesTooLate(spell, turnsLeft)
                && GetPossibleTile(spell).Count > 0),
        ];
    }

    private List<SpellId> FindSummonSpells()
    {
        var hirelings = GamePlayEngine.Module<IInGameHirelingsModule>();
        return !IsHero ? [] :
        [
            .. playerModule.GetPlayerInfo(Owner).Minions.Where(spell =>
                hirelings.CanSummonHireling(Owner, spell) == EUserActionError.None && GetPossibleTile(spell).Count > 0),
        ];
    }
}
