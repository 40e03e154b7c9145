/*
 * Writes a ChestPreviewVisualData into the texts, images and amounts of the chest prompt. Show
 * copies all values at once and keeps no reference to the data, so a later change there stays
 * unseen until Show is called again. The running timer, the price and the buttons are handled by
 * ChestPreviewPromptView, which calls this first.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>A prompt that shows a chest and what it can hold: <c>screens/chests/Details</c>.</summary>
public sealed class ChestDetails : Component
{
    public required TextureItem ChestImage { get; set; }

    public required TextureItem PopupImage { get; set; }

    public required TextureItem PopupAdditionalImage { get; set; }

    public required Text TitleTxt { get; set; }

    public required Text TierTxt { get; set; }

    public required ChestAmount GoldRange { get; set; }

    public required ChestAmount ShardsRange { get; set; }

    public required ChestAmount OrbsRange { get; set; }

    public required ChestAmount TotalCardCount { get; set; }

    public required ChestAmount RareCardCount { get; set; }

    public required ChestAmount EpicCardCount { get; set; }

    public void Show(ChestPreviewVisualData data)
    {
        TitleTxt.Term = data.ChestTitle;
        data.Tier.ShowIn(TierTxt);
        ChestImage.UpdateTextureIfValid(data.ChestTextureId);
        PopupImage.UpdateTextureIfValid(data.PopupTextureId);
        PopupAdditionalImage.UpdateTextureIfValid(data.PopupAdditionalTextureId);
        GoldRange.ShowRange(data.MinGold, data.MaxGold);
        ShardsRange.ShowRange(data.MinShards, data.MaxShards);
        OrbsRange.ShowRange(data.MinOrbs, data.MaxOrbs);
        // The total covers the whole chest, while the rare and epic counts below are the
        // guaranteed minimum within it, not amounts on top.
        TotalCardCount.ShowCount(data.TotalCardsCount);
        RareCardCount.ShowCount(data.RareCardsCount);
        EpicCardCount.ShowCount(data.EpicCardsCount);
    }
}
