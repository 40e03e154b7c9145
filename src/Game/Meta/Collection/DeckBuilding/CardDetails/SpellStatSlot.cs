/*
 * Shows one SpellStat: icon and name come from its legend entry, the number from its info and the
 * gain from its upgrade value.
 */
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;

/// <summary>One number in the details of a spell, with its icon, its name and its gain.</summary>
public sealed class SpellStatSlot : Component
{
    public required TextureItem StatIcon { get; set; }

    public required Text StatNameTxt { get; set; }

    public required Text NumberTxt { get; set; }

    public required Text UpgradeNumberTxt { get; set; }

    public void SetStatData(SpellStat data)
    {
        StatIcon.UpdateTextureIfValid(data.Entry.StatTextureId);
        StatNameTxt.Term = data.Entry.StatNameLocId;
        // Charges read as a count, so 3 becomes "x3"; a row without Info yields an empty text.
        NumberTxt.ShowUnlessEmpty(texts => data.Info is { Type: ESpellInfoType.ShieldCharge } charge
            ? $"x{charge.Value}"
            : data.Info?.DisplayValue.ToString(texts.Numbers) ?? "");
        // The percent format multiplies by 100, hence the division before it: 5 becomes 0.05 and
        // reads "+5%". A gain of 0 yields an empty text.
        UpgradeNumberTxt.ShowUnlessEmpty(texts => data.UpgradeValue == 0 ? ""
            : data.Info is { IsPercentage: true } ? (data.UpgradeValue / 100m).ToString("+0%;-0%", texts.Numbers)
            : data.UpgradeValue.ToString("+0;-0", texts.Numbers));
    }
}
