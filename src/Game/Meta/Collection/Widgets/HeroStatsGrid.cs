using Fennow.Engine.Objects;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>The stats of a hero or a hireling: <c>screens/collection/Stats</c>.</summary>
public sealed class HeroStatsGrid : Component
{
    public List<HeroStatSlot> StatSlots { get; } = [];

    /// <summary>A slot whose stat is not among them keeps what it shows; without a list all show zero.</summary>
    public void SetStatsData(IEnumerable<StatVisualData>? datas)
    {
        if (datas is null)
        {
            StatSlots.ForEach(static slot => slot.SetStatData(new StatVisualData()));
            return;
        }

        foreach (var data in datas)
        {
            StatSlots.Find(slot => slot.Stat == data.Stat)?.SetStatData(data);
        }
    }
}
