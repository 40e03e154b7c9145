using System.Collections;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Shop.Details;

/// <summary>Shows the starter pack, which is not for sale: nothing in the game opens this prompt.</summary>
public sealed class ShopStarterPackDetailsPromptController : ScreenController<ShopStarterPackDetailsPromptView>
{
    public override void OnReveal() => GreyOutTopBar();

    protected override IEnumerator Initialize_Internal()
    {
        Screen.CloseButtonClicked += CloseSelf;
        yield break;
    }

    protected override void OnBack() => CloseSelf();
}
