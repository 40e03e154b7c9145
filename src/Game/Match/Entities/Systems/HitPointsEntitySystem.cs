/*
 * Gives the systems for damage and healing their shared steps: turning an amount into points,
 * reading a unit's hit points, floating a number over it and sending its new health. Nothing here
 * changes a stat; the derived class does that, in an order of its own. Report therefore takes the
 * health as an argument, and a caller may send a value that it has not stored yet.
 */
using System.Globalization;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.FloatingTexts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Entities.Systems;

/// <summary>What a hit and a heal have in common: their amount, the number over the unit, the report to the room.</summary>
public abstract class HitPointsEntitySystem
{
    private readonly UpdateEntityHealthEvent healthEvent = GamePlayEngine.Module<ICommandModule>().GetCommand<UpdateEntityHealthEvent>();

    protected IEntityModule EntityModule { get; } = GamePlayEngine.Module<IEntityModule>();

    protected IPlayerModule PlayerModule { get; } = GamePlayEngine.Module<IPlayerModule>();

    protected IStatsModule StatsModule { get; } = GamePlayEngine.Module<IStatsModule>();

    protected IStatusModule StatusModule { get; } = GamePlayEngine.Module<IStatusModule>();

    protected static void Show(Entity unit, int amount, FloatingTextType type) =>
        GamePlayEngine.Module<IFloatingTextModule>().AddFloatingText(unit.Id, amount.ToString(CultureInfo.InvariantCulture), type, 1);

    protected int HitPointsOf(Entity unit) => StatsModule.GetStatValue(unit.StatsPackId, EStat.HitPoints);

    /// <summary>
    /// A percentage is taken of the unit's maximum, not of what it has left: 25 percent for a unit
    /// at 10 of 40 means 25 percent of 40.
    /// </summary>
    protected int InPoints(int amount, EEffectNumberType type, Entity unit) =>
        type == EEffectNumberType.Percentage ? Percentage.Of(amount, StatsModule.GetStatInfo(unit.StatsPackId, EStat.HitPoints).Max) : amount;

    protected void Report(EntityId id, int health) => healthEvent.SendEvent(PlayerModule.LocalPlayerId, id, health);
}
