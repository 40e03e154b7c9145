using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>One stat of a hero or a hireling: <c>screens/collection/Stat</c>. A tighter template may leave out any of its parts.</summary>
public sealed class HeroStatSlot : Component
{
    public ECharacterInfoType Stat { get; set; }

    public SceneObject? HighlightedStat { get; set; }

    /// <summary>Shown when the number differs by day and by night. One that does not stands there once.</summary>
    public List<SceneObject> Differences { get; } = [];

    /// <summary>Without the night's number beside it, it holds for both.</summary>
    public Text? DayNumberTxt { get; set; }

    /// <summary>Of the day's number beside that of the night.</summary>
    public Color DayColor { get; set; } = Color.White;

    public Text? NightNumberTxt { get; set; }

    /// <summary>Shown when the next level adds something.</summary>
    public SceneObject? UpgradedStat { get; set; }

    public Text? DayUpgradeNumberTxt { get; set; }

    public Text? NightUpgradeNumberTxt { get; set; }

    public void SetStatData(StatVisualData data)
    {
        Differences.ForEach(part => part.SetActive(!data.IsSameByDayAndNight));
        DayNumberTxt?.Color = data.IsSameByDayAndNight ? Color.White : DayColor;
        DayNumberTxt?.Write(data.Left < data.DayValue ? (FormattableString)$"{data.Left:n0}/{data.DayValue:n0}" : $"{data.DayValue:n0}");
        NightNumberTxt?.Write($"{data.NightValue:n0}");
        HighlightedStat?.SetActive(data.IsMainStat);
        ShowGain(DayUpgradeNumberTxt, data.DayUpgradeValue);
        ShowGain(NightUpgradeNumberTxt, data.NightUpgradeValue);
        UpgradedStat?.SetActive(data.DayUpgradeValue > 0 || data.NightUpgradeValue > 0);
    }

    private static void ShowGain(Text? text, int gain)
    {
        text?.Write($"+{gain:n0}");
        text?.Object.SetActive(gain > 0);
    }
}
