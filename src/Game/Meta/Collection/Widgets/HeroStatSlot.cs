using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match.Entities;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>One stat of a hero or a hireling: <c>screens/collection/Stat</c>. A tighter template may leave out any of its parts.</summary>
public sealed class HeroStatSlot : Component
{
    public ECharacterInfoType Stat { get; set; }

    public SceneObject? HighlightedStat { get; set; }

    public Text? DayNumberTxt { get; set; }

    public Text? NightNumberTxt { get; set; }

    /// <summary>Shown when the next level adds something.</summary>
    public SceneObject? UpgradedStat { get; set; }

    public Text? DayUpgradeNumberTxt { get; set; }

    public Text? NightUpgradeNumberTxt { get; set; }

    public void SetStatData(StatVisualData data)
    {
        DayNumberTxt?.Write($"{data.DayValue:n0}");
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
