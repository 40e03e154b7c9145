using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Match.Hud.Buttons;

/// <summary>One of the player's two hirelings: it summons it, and selects it once it is on the board.</summary>
public sealed class HudScreenMinionButton : HudButton
{
    public required TextureItem MinionImage { get; set; }

    /// <summary>In the colour of its rarity.</summary>
    public required Image Frame { get; set; }

    public required CanvasGroup Tinted { get; set; }

    /// <summary>Says that a press would summon it.</summary>
    public required SceneObject CastSymbol { get; set; }

    public void SetupMinionData(TextureId minionTextureId, RarityVisualEntry? rarity)
    {
        MinionImage.UpdateTextureIfValid(minionTextureId);
        Frame.Color = rarity?.TextColor ?? Color.White;
    }

    public void SetMinionActive(bool canBeSummoned, bool canAct)
    {
        Tinted.Shift = canBeSummoned || canAct ? ColorShift.None : ColorShift.NotNow;
        CastSymbol.SetActive(canBeSummoned);
    }
}
