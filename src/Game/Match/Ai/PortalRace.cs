using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Spells.Effects.Movement;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <summary>The race for a unit's own portal: how soon the enemy hero might be there, and who of its side before.</summary>
public sealed class PortalRace(AiUnit unit)
{
    private readonly int enemyTurns = unit.EnemyHero is { } enemy
        ? Turns(AiUtil.StepsBetween(enemy.Origin, unit.OwnPortalTile), enemy.MoveRange, LeapOf(unit.Opponent))
        : int.MaxValue;

    /// <summary>Whether the enemy hero might be there before anybody of its own side.</summary>
    public bool IsOpen => TurnsHome(NearestHome, NearestHome.Origin) >= enemyTurns;

    /// <summary>Whether another of its side would be there in time.</summary>
    public bool IsRelieved => !IsOpen && NearestHome.Unit.Id != unit.Id;

    /// <summary>
    /// Of its side's units the one that is soonest there, rather a hireling than the hero. Who is too far away and has no move left in this
    /// turn is none to rely on, nor for the hard bot is a weak hireling while somebody else can be there in time.
    /// </summary>
    private UnitOrders NearestHome => field ??= GamePlayEngine.Module<IEntityModule>().GetEntities(other => other.IsUnit && other.OwnerId == unit.Owner)
        .Select(static other => new UnitOrders(other))
        .OrderByDescending(other => TurnsHome(other, other.Origin) - (other.CanMove ? 1 : 0) < enemyTurns && WouldHold(other.Unit))
        .ThenByDescending(other => TurnsHome(other, other.Origin) < enemyTurns || other.CanMove)
        .ThenBy(other => TurnsHome(other, other.Origin)).ThenBy(static other => other.Unit.Type == EEntityType.Hero)
        .First();

    /// <summary>
    /// Whoever is nearest to its portal goes no further away than it can be back before the enemy hero is there. The hero follows
    /// a turn later, when the enemy may have struck that guard down. An enemy far away, or already there, keeps nobody at home.
    /// </summary>
    public bool MayGoTo(int tile)
    {
        if (!unit.Blackboard.GuardsPortal || enemyTurns is 0 or > 2)
        {
            return true;
        }

        var isNearest = NearestHome.Unit.Id == unit.Id;
        return !(isNearest || unit.IsHero) || TurnsHome(unit.Orders, tile) < enemyTurns + (isNearest ? 0 : 1);
    }

    /// <summary>How far the player's ability takes their hero.</summary>
    private static int LeapOf(PlayerId player) => GamePlayEngine.Module<IInGameAbilityModule>().GetActivatedSpell(player) is { IsValid: true } ability
        && AiUnit.DefinitionOf(ability) is var leap && leap.GetSpellEffectData<TeleportEntityEffectData>() is not null
            ? GameEngine.Module<IDatabasesModule>().GridPaterns[leap.CastPattern].RangeInfo
            : 0;

    /// <param name="leap">So many steps it saves once, since nobody leaps in each turn.</param>
    private static int Turns(int steps, int range, int leap = 0) => (int)Math.Ceiling(Math.Max(steps - leap, Math.Min(steps, 1)) / (double)Math.Max(1, range));

    /// <summary>Whether it would outlive the enemies' next blows on the portal, and as much again by cards. A hero always counts.</summary>
    private bool WouldHold(Entity guard) => guard.Type == EEntityType.Hero
        || !unit.Blackboard.WeighsGuards
        || 2 * unit.DangerOn(unit.OwnPortalTile) < new AiUnit(guard, unit.Blackboard).Health;

    private int TurnsHome(UnitOrders other, int from) => Turns(AiUtil.StepsBetween(from, unit.OwnPortalTile), other.MoveRange);
}
