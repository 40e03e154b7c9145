/*
 * Fills one row of the spell tooltip, taking icon and name from the entry and the number from the
 * effect; HudScreenSpellTooltip decides whether the row is visible.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Meta.Collection.Cards;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>One number in a card's tooltip, with its icon and its name.</summary>
public sealed class HudScreenSpellTooltipStat : Component
{
    public required TextureItem StatImage { get; set; }

    public required Text StatValueTxt { get; set; }

    public required Text StatNameTxt { get; set; }

    public void SetupStatData(CardStatEntry entry, SpellEffectInfo info)
    {
        // The id may be TextureId.Invalid, as when ComingTurns finds no entry to borrow an icon
        // from.
        StatImage.UpdateTextureIfValid(entry.StatTextureId);
        StatValueTxt.Write(info.DisplayValue);
        StatNameTxt.Term = entry.StatNameLocId;
    }
}
