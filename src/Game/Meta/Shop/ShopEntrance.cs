using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Shop;

/// <summary>The way to one of the shop's shelves from anywhere in the menus. A prompt that leads there closes itself.</summary>
public static class ShopEntrance
{
    public static void Open(EShopSection section)
    {
        var screens = GameEngine.Module<IUIModule>();
        if (screens.IsViewLoaded(EScreen.ShopScreen))
        {
            screens.GetView<ShopScreenView>(EScreen.ShopScreen)?.JumpToSection(section);
        }
        else
        {
            UIScreenHack.CloseDeckBuilidngScreens();
            screens.ShowView(EScreen.ShopScreen, EViewLayer.Main, viewInfo: new ShopScreenViewInfo(section));
        }
    }
}
