/*
 * Draws a CardVisualData into the images, level text and upgrade sign of one card. Show overwrites
 * what an earlier call left, so one widget can serve one card after another.
 */
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Cards;

/// <summary>A spell or a hireling, the same on every screen: <c>screens/parts/Card</c>.</summary>
public sealed class CardWidget : Component
{
    public required TextureItem CardImage { get; set; }

    public required TextureItem FrameImage { get; set; }

    public required TextureItem ClockCycleImage { get; set; }

    public required Text LevelTxt { get; set; }

    public required SceneObject LevelUpSign { get; set; }

    public void Show(CardVisualData data)
    {
        CardImage.UpdateTextureIfValid(data.CardTextureId);
        // A rarity without an entry gives Invalid, which leaves the frame that is already there.
        FrameImage.UpdateTextureIfValid(data.RarityVisual?.CardFrameTextureId ?? TextureId.Invalid);
        // Here Invalid is passed on rather than skipped as above.
        ClockCycleImage.UpdateTexture(data.ClockCycleVisual?.IconTextureId ?? TextureId.Invalid);
        UILevelText.SetLevelText(LevelTxt, data.Level, data.HasReachMaxLevel, data.RarityVisual?.TextColor ?? Color.White);
        LevelUpSign.SetActive(data.IsLevelingUp);
    }
}
