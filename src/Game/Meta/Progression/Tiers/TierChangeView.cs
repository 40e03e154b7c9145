using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Definitions;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Progression.Tiers;

/// <summary>A promotion or a demotion: the tier that the player has come to, and the trophies.</summary>
public sealed class TierChangeView : ScreenView
{
    public event Action? CloseButtonClicked;

    public required TextureItem NewBadgeImage { get; set; }

    public required Text TitleTxt { get; set; }

    public required Text HeadingTxt { get; set; }

    public required Text AmountTxt { get; set; }

    public required Text LineTxt { get; set; }

    /// <summary>Only a demotion shows the tier that was left.</summary>
    public TextureItem? OldBadgeImage { get; set; }

    public void SetTierData(TierEntry current, int trophies)
    {
        NewBadgeImage.UpdateTextureIfValid(current.HighResIconId);
        HeadingTxt.Term = current.TitleLocId;
        AmountTxt.Write($"{trophies:n0}");
    }

    public void OnCloseButtonClick() => CloseButtonClicked?.Invoke();
}
