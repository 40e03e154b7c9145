using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.UI.Framework.Texts;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>A spell or a hireling, the same on every screen: <c>screens/collection/Card</c>. It asks no module what to show.</summary>
public sealed class CardWidget : Component
{
    /// <summary>The least size at which a text is still read well in a small window.</summary>
    private const float ReadableSize = 27;

    private const float SmallestScale = 0.49f;

    public required CanvasGroup Face { get; set; }

    public required TextureItem CardImage { get; set; }

    public required TextureItem FrameImage { get; set; }

    public required TextureItem ClockCycleImage { get; set; }

    public required Text LevelTxt { get; set; }

    public required SceneObject ManaDrop { get; set; }

    public required Text ManaTxt { get; set; }

    public required SceneObject LevelUpSign { get; set; }

    public required SceneObject Stack { get; set; }

    public required TextureItem StackImage { get; set; }

    public required CardUpgradeProgressBar UpgradeBar { get; set; }

    /// <summary>Whether the screen has room for the bar, which hangs 56 below the card.</summary>
    public bool ShowsCopies { get; set; }

    public void Show(CardVisualData data)
    {
        var rarity = data.RarityVisual;
        Face.Shift = data.IsLocked ? ColorShift.NotNow : ColorShift.None;
        CardImage.Get<Image>()?.Shift = rarity?.Rarity == ERarity.Undetermined ? ColorShift.NotNow : ColorShift.None;
        CardImage.UpdateTextureIfValid(data.CardTextureId);
        FrameImage.UpdateTextureIfValid((data.IsInMatch ? rarity?.HudCardFrameTextureId : rarity?.CardFrameTextureId) ?? TextureId.Invalid);
        ClockCycleImage.UpdateTexture(data.ClockCycleVisual?.IconTextureId ?? TextureId.Invalid);

        Stack.SetActive(data.IsStack);
        StackImage.UpdateTextureIfValid(rarity?.CardStackTextureId ?? TextureId.Invalid);

        ManaDrop.SetActive(data.ManaCost is not null);
        ManaTxt.Value = $"{data.ManaCost}";

        LevelTxt.Object.SetActive(data.Level > 0);
        UILevelText.SetLevelText(LevelTxt, data.Level, data.HasReachMaxLevel, rarity?.TextColor ?? Color.White);

        var copies = ShowsCopies ? data.Copies : null;
        UpgradeBar.Object.SetActive(copies is not null);
        if (copies is not null)
        {
            UpgradeBar.SetProgress(copies.Value);
        }

        // The bar has a sign of its own.
        LevelUpSign.SetActive(data.IsLevelingUp && copies is null);
    }

    /// <summary>On a small card, level and mana take more of the room.</summary>
    protected override void OnCreated()
    {
        var growth = Growth(LevelTxt);
        LevelTxt.FontSize *= growth;
        LevelTxt.Outline *= growth;
        ManaDrop.Transform.LocalScale *= Growth(ManaTxt);
    }

    private float Growth(Text text) => Math.Max(1, ReadableSize / (text.FontSize * Math.Max(Transform.LocalScale.X, SmallestScale)));
}
