using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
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
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>
/// A unit as its behaviours see it during one decision: whose it is, what it could cast where, and where it would be in danger. The
/// board does not change meanwhile, so each answer is worked out once.
/// </summary>
public sealed class AiUnit(Entity entity, AiBlackboard blackboard)
{
    private readonly IEntityModule entityModule = GamePlayEngine.Module<IEntityModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly ISpellModule spellModule = GamePlayEngine.Module<ISpellModule>();
    private readonly IStatsModule stats = GamePlayEngine.Module<IStatsModule>();
    private readonly Dictionary<SpellId, List<int>> possibleTiles = [];

    public Entity Entity => entity;

    public EntityId Id => entity.Id;

    public bool IsHero => entity.Type == EEntityType.Hero;

    public AiBlackboard Blackboard => blackboard;

    /// <summary>What a person could tell it to do. The bot keeps to the same.</summary>
    public UnitOrders Orders { get; } = new(entity);

    public int Tile => Orders.Origin;

    public int Health => stats.GetStatValue(entity.StatsPackId, EStat.HitPoints);

    public PlayerId Owner => entity.OwnerId;

    public PlayerId Opponent => playerModule.OpponentId(Owner);

    /// <summary>Missing on a board without it; so is <see cref="EnemyHero"/>.</summary>
    public UnitOrders? OwnHero => field ??= HeroOf(Owner);

    public UnitOrders? EnemyHero => field ??= HeroOf(Opponent);

    public int OwnPortalTile => GetPortalTile(Owner);

    public int OpponentPortalTile => GetPortalTile(Opponent);

    public PortalRace PortalRace => field ??= new PortalRace(this);

    /// <summary>The enemy's units, its hero first.</summary>
    public IReadOnlyList<UnitOrders> Enemies => field ??=
    [
        .. entityModule.GetEntities(other => other.IsUnit && other.OwnerId == Opponent)
            .OrderByDescending(static other => other.Type == EEntityType.Hero)
            .Select(static other => new UnitOrders(other)),
    ];

    /// <summary>The cards of its owner's hand that it can cast now, in the hand's order, but for those that come too late.</summary>
    public IReadOnlyList<SpellId> CastableSpells => field ??= FindCastableSpells();

    /// <summary>Its active ability, if it can use that now.</summary>
    public SpellId? Ability => IsHero && GamePlayEngine.Module<IInGameAbilityModule>() is var abilities && abilities.CanActivateAbility(Owner) == EUserActionError.None
        ? abilities.GetActivatedSpell(Owner)
        : null;

    /// <summary>The hirelings that it can summon now, in the order of their slots.</summary>
    public IReadOnlyList<SpellId> AvailableSummonSpells => field ??= FindSummonSpells();

    /// <summary>The enemies that can strike, each with the steps that its next blow reaches and what that takes.</summary>
    private IReadOnlyList<(int Tile, int Reach, int Damage)> Threats => field ??= FindThreats();

    public static SpellDefinition DefinitionOf(SpellId spell) => GameEngine.Module<IDatabasesModule>().Spells[spell];

    public static bool IsHeal(SpellId spell) => DefinitionOf(spell).PowerCategory.HasFlag(EPowerCategory.HEAL);

    public static bool IsTrap(SpellId spell) => DefinitionOf(spell).PowerCategory.HasFlag(EPowerCategory.TRAP);

    /// <summary>
    /// Where it can aim a spell that would do something there, if only damage: each tile once for every piece that would be hit. A shove,
    /// which takes two tiles, has none.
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
    public int DangerOn(int tile) => Threats.Where(threat => AiUtil.StepsBetween(threat.Tile, tile) <= threat.Reach).Sum(static threat => threat.Damage);

    /// <summary>Whether the enemies' next blows would leave a hero little or nothing on a tile.</summary>
    public bool IsDeadly(int tile) => IsHero && DangerOn(tile) > Health * GamePlayEngine.Module<IAiModule>().Config.Worth.MostRisk;

    /// <summary>One move on a path; nothing where it leads nowhere, or too far from the portal that the unit guards.</summary>
    public AiBehaviorInfo? MoveAlong(TilePath path) => path.Length > 1 && PortalRace.MayGoTo(path.Tiles[^1]) ? AiBehaviorInfo.Move(Id, path) : null;

    /// <summary>
    /// A trap that goes before anybody can step on it, or a card that changes day and night in its owner's last turn of either, so that
    /// only the opponent would have a turn of it.
    /// </summary>
    /// <param name="turnsLeft">Of the day or the night, after this one.</param>
    private static bool ComesTooLate(SpellId card, int turnsLeft) => IsTrap(card)
        ? turnsLeft == 0 && DefinitionOf(card).ClockCycle != EClockCycle.None
        : turnsLeft < 2 && DefinitionOf(card).GetSpellEffectData<ModifyTimeEffectData>() is { IsHalfRound: true };

    private UnitOrders? HeroOf(PlayerId player) => entityModule.GetPlayerHero(player) is { Exists: true } hero ? new UnitOrders(hero) : null;

    private List<(int Tile, int Reach, int Damage)> FindThreats()
    {
        var statuses = GamePlayEngine.Module<IStatusModule>();
        return
        [
            .. Enemies.Where(enemy => !statuses.HasRestriction(enemy.Unit.Id, EStatusRestriction.NoAttack)).Select(enemy => (
                enemy.Origin,
                enemy.AttackArea(enemy.Origin, ignoreSight: true).Select(tile => AiUtil.StepsBetween(enemy.Origin, tile)).DefaultIfEmpty(0).Max()
                    + (statuses.HasRestriction(enemy.Unit.Id, EStatusRestriction.NoMove) ? 0 : enemy.MoveRange),
                stats.GetStatValue(enemy.Unit.StatsPackId, EStat.AttackDamage))),
        ];
    }

    private int GetPortalTile(PlayerId player) => GamePlayEngine.Module<IMapModule>().GetPortalTileOf(playerModule.GetPlayerInfo(player));

    private List<SpellId> FindCastableSpells()
    {
        var deck = GamePlayEngine.Module<IInGameDeckModule>();
        var hand = Owner == playerModule.LocalPlayerId ? deck.ActiveCards : deck.AiActiveCards;
        var clock = GamePlayEngine.Module<IClockModule>();
        var turnsLeft = (clock.FullClockLength / 2) - 1 - clock.EffectiveState.NormalizedCycle;
        return !IsHero ? [] :
        [
            .. hand.Select(static card => card.spellId).Where(spell =>
                deck.CanPlayCard(Owner, spell) == EUserActionError.None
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
