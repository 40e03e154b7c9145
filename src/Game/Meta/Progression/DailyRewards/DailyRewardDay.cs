using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>One day of the calendar: <c>screens/dailyrewards/Day</c>.</summary>
public sealed class DailyRewardDay : Component
{
    public required UToggleButton Button { get; set; }

    public required Text NumberTxt { get; set; }

    public required TextureItem RewardImage { get; set; }

    /// <summary>Around the back of a card, in the colour of its rarity.</summary>
    public required Image CardEdge { get; set; }

    public required SceneObject Checkmark { get; set; }

    public required SceneObject TodayMark { get; set; }

    /// <summary>Darkens a day that is still to come.</summary>
    public required SceneObject FutureShade { get; set; }

    public void Show(int day, int today, bool isChecked, DailyRewardLook look)
    {
        NumberTxt.Value = $"{day}";
        RewardImage.UpdateTexture(look.Sprite);
        CardEdge.Object.SetActive(!look.Sprite.IsValid);
        CardEdge.Color = look.Glow;
        Checkmark.SetActive(isChecked);
        TodayMark.SetActive(day == today);
        FutureShade.SetActive(day > today);
    }
}
