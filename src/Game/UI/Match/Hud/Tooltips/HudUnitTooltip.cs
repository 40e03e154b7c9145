using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Status;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>A hero or a hireling: its numbers, and the statuses whose signs stand beside its life bar.</summary>
public abstract class HudUnitTooltip : HudTooltip
{
    public required HeroStatsGrid UnitStats { get; set; }

    public required Repeater Statuses { get; set; }

    /// <param name="unit">None for a hireling that is not on the board.</param>
    public void ShowStatuses(Entity unit)
    {
        var signs = unit.Exists ? GamePlayEngine.Module<IStatusModule>().SignsOf(unit).ToList() : [];
        Statuses.Object.SetActive(signs.Count > 0);
        Statuses.Show(signs, static (HudStatusLine line, CompositeStatus status) => line.Show(status));
    }

    /// <inheritdoc cref="ShowStatuses"/>
    protected void ShowUnit(IEnumerable<StatVisualData> stats, Entity unit)
    {
        UnitStats.SetStatsData(unit.Exists ? stats.Select(stat => OnBoard(stat, unit)) : stats);
        ShowStatuses(unit);
    }

    private static StatVisualData OnBoard(StatVisualData stat, Entity unit)
    {
        if (stat.Stat != ECharacterInfoType.Health)
        {
            return PassiveBonuses.AddTo(stat, unit);
        }

        // A lesson may have given it another full health than that of its level.
        var health = GamePlayEngine.Module<IStatsModule>().GetStatInfo(unit.StatsPackId, EStat.HitPoints);
        return stat with { DayValue = health.Max, NightValue = health.Max, Left = health.Value };
    }
}
