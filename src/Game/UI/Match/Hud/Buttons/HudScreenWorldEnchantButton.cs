using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>Stands for a rule that holds on the whole board, by day or by night. Hidden until it is given one.</summary>
public sealed class HudScreenWorldEnchantButton : HudButton
{
    public required TextureItem WorldEnchantImage { get; set; }

    public required Image Medal { get; set; }

    public void SetupWorldEnchantData(TextureId worldEnchantTextureId, bool isDay)
    {
        Object.SetActive(true);
        WorldEnchantImage.UpdateTextureIfValid(worldEnchantTextureId);
        Medal.Sprite = isDay ? "medal-day" : "medal-night";
    }
}
