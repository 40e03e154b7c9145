using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What a rule of the whole board does.</summary>
public sealed class HudScreenWorldEnchantTooltip : HudTooltip
{
    public void SetupWorldEnchantData(string titleTerm, string descriptionTerm)
    {
        ShowHeading(titleTerm, type: "");
        DescriptionTxt.Describe(descriptionTerm);
    }
}
