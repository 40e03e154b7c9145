using System.Globalization;
using Fennow.Engine.UI;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <summary>How the shop writes what a bundle saves.</summary>
internal static class RebateText
{
    public static void ShowRebate(this Text text, ShopBundleDto bundle) =>
        text.Compose(texts => string.Format(CultureInfo.InvariantCulture, texts["Screens/Shop/PercentRebate"], bundle.rebatePercentage));
}
