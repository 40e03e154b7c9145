using Fennow.Engine.Objects;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Meta.Shop.Shelves;

/// <summary>The button that leaves only one hero's skins on the shelf.</summary>
public sealed class ShopScreenSkinHeroFilter : Component
{
    public required TextureItem FilterImage { get; set; }

    public required UToggleButton Toggle { get; set; }
}
