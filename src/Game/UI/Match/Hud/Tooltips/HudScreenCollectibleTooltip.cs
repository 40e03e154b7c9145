using Fennow.Game.Match.Entities.Collectibles;
using Fennow.Game.UI.Framework.Texts;

namespace Fennow.Game.UI.Match.Hud.Tooltips;

/// <summary>What a thing on the board gives to whoever picks it up.</summary>
public sealed class HudScreenCollectibleTooltip : HudTooltip
{
    public void SetupCollectibleData(CollectibleDefinition collectible)
    {
        ShowHeading(collectible.Title, type: "");
        DescriptionTxt.Describe(collectible.Description);
    }
}
