using Fennow.Game.Match;
using Fennow.Game.Match.Entities;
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
        UnitStats.SetStatsData(unit.Exists ? stats.Select(stat => PassiveBonuses.AddTo(stat, unit)) : stats);
        ShowStatuses(unit);
    }
}
