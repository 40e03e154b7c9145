using Fennow.Game.Match.Entities.Players;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Ai.Behaviours;

/// <summary>
/// Answers an enemy hero that would win the race for the portals: by bringing the own hero home in time, with a hireling or a trap on
/// its way, or by standing in that way. What can wait gives way to an attack, which therefore has to come earlier in the set.
/// </summary>
public sealed class ProtectPortalAiBehaviour : AiBehaviour
{
    /// <summary>A unit on the portal keeps watch when the enemy is fewer turns away than this.</summary>
    private const int WatchedTurns = 3;

    public float ScorePlayerReachPortalBeforeAi { get; init; } = 30;

    public bool CanUseTrap { get; init; }

    /// <summary>Whether a hireling may be summoned onto the portal, or a unit go there to stand beside the enemy.</summary>
    public bool CanBlockPortalTile { get; init; }

    public bool CanUseHireling { get; init; } = true;

    protected override string Title => "AI PROTECT PORTAL Behaviour";

    public override bool EvaluateCanExecuteBehavior(AiUnit unit) =>
        unit.EnemyHero is { } enemy && (unit.Orders.CanMove || (FindSummons(unit, enemy) ?? FindTrap(unit, enemy)) is not null);

    public override float EvaluateScore(AiUnit unit) =>
        (IsHerosDuty(unit) || FindBlock(unit) is not null || NeedToProtectPortal(unit)) && GetBehaviourInfo(unit) is not null ? ScorePlayerReachPortalBeforeAi : NoScore;

    public override AiBehaviorInfo? GetBehaviourInfo(AiUnit unit) => unit.EnemyHero is not { } enemy ? null
        : IsHerosDuty(unit) ? (unit.IsHero && !StrikesFirst(unit) ? AiBehaviorInfo.Move(unit.Id, unit.Orders.PathThrough([unit.OwnPortalTile])) : null)
        : FindBlock(unit) ?? FindSummons(unit, enemy) ?? (unit.Blackboard.CanAttackHero ? null : FindTrap(unit, enemy) ?? FindGuardMove(unit, enemy));

    /// <summary>Only a push or a pull takes the portal from a hero who stands on it. A hireling would be struck down, too.</summary>
    private static bool IsHerosDuty(AiUnit unit) => unit.PortalRace.IsOpen && unit.OwnHero is { } hero && unit.OwnPortalTile is var portal
        && hero.MoveCandidates.Contains(portal) && hero.EndOf(hero.PathThrough([portal])) == portal;

    /// <summary>From where it stands, so that its move is left.</summary>
    private static bool StrikesFirst(AiUnit unit) => unit.Blackboard.CanAttackHero && unit.Orders.TargetsFrom(unit.Tile).Count > 0;

    private static bool NeedToProtectPortal(AiUnit unit)
    {
        if (unit is not { OwnHero: { } hero, EnemyHero: { } enemy, PortalRace.IsRelieved: false })
        {
            return false;
        }

        var portal = unit.OwnPortalTile;
        var (enemyToBot, botBack) = (enemy.GetTurnCountToReachTile(portal), hero.GetTurnCountToReachTile(portal));
        var isExposed = botBack >= enemyToBot || (unit.Tile == portal && enemyToBot < WatchedTurns);
        return (enemy.Origin == portal && botBack < 2) || (isExposed && enemyToBot < hero.GetTurnCountToReachTile(unit.OpponentPortalTile));
    }

    /// <summary>The first of the spells that can go onto the enemy's way, as early on it as possible, or else next to the enemy.</summary>
    private static AiBehaviorInfo? PutInTheWay(AiUnit unit, UnitOrders enemy, EBehaviourType type, IReadOnlyList<SpellId> spells, Func<int, bool> isAllowed)
    {
        if (spells.Count == 0 || enemy.FindPathNoMoveRange(unit.OwnPortalTile) is not { Length: >= 2 } way)
        {
            return null;
        }

        var tiles = way.Tiles.Concat(AiUtil.GetNearestTiles(enemy.Origin)).Where(isAllowed);
        return spells.SelectMany(spell => tiles.Where(unit.GetPossibleTile(spell).Contains), (spell, tile) => new AiBehaviorInfo(type, unit.Id, tile, spell))
            .FirstOrDefault();
    }

    /// <summary>A new hireling on the portal, for which the hero may have to come nearer before it strikes, or else whoever comes home.</summary>
    private AiBehaviorInfo? FindBlock(AiUnit unit)
    {
        var portal = unit.OwnPortalTile;
        var summons = CanUseHireling && CanBlockPortalTile && unit.PortalRace.IsOpen ? unit.AvailableSummonSpells : [];
        return summons.Where(spell => unit.GetPossibleTile(spell).Contains(portal))
                .Select(spell => new AiBehaviorInfo(EBehaviourType.Summon, unit.Id, portal, spell)).FirstOrDefault()
            ?? (unit.Orders.CanMove && !unit.PortalRace.MayGoTo(unit.Tile) && (summons.Count > 0 || !StrikesFirst(unit))
                ? AiBehaviorInfo.Move(unit.Id, unit.Orders.FindPath(portal))
                : null);
    }

    private bool MayBlock(AiUnit unit, int tile) => CanBlockPortalTile || tile != unit.OwnPortalTile;

    private AiBehaviorInfo? FindSummons(AiUnit unit, UnitOrders enemy) =>
        CanUseHireling ? PutInTheWay(unit, enemy, EBehaviourType.Summon, unit.AvailableSummonSpells, tile => MayBlock(unit, tile)) : null;

    private AiBehaviorInfo? FindTrap(AiUnit unit, UnitOrders enemy) =>
        CanUseTrap ? PutInTheWay(unit, enemy, EBehaviourType.CastSpell, [.. unit.CastableSpells.Where(AiUnit.IsTrap)], static _ => true) : null;

    /// <summary>Nothing for a unit that is in position: it can cut the enemy off nowhere else, and stands by the portal or by the enemy.</summary>
    private AiBehaviorInfo? FindGuardMove(AiUnit unit, UnitOrders enemy)
    {
        if (!unit.Orders.CanMove)
        {
            return null;
        }

        if (unit.Orders.GetTileToInterceptCharacterPath(enemy, unit.OwnPortalTile) is { } intercept && MoveTo(intercept) is { } move)
        {
            return move;
        }

        var around = Array.FindAll(AiUtil.GetNearestTiles(enemy.Origin), tile => MayBlock(unit, tile));
        return unit.Orders.IsNearTile(unit.OwnPortalTile) || around.Contains(unit.Tile) ? null : around.Select(MoveTo).OfType<AiBehaviorInfo>().FirstOrDefault();

        AiBehaviorInfo? MoveTo(int tile) => AiBehaviorInfo.Move(unit.Id, unit.Orders.FindPath(tile));
    }
}
