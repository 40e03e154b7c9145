using Fennow.Game.Backend.Requests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <summary>Buys a bundle for gold or shards. The caller applies the answer.</summary>
public sealed class PurchaseProcess : BackendProcess<ShopPurchaseDto>
{
    public PurchaseProcess(string bundleId, int quantity) => Start(WebServiceURL.PurchaseFullFormat.Fill(bundleId, quantity));

    protected override bool IsComplete(ShopPurchaseDto answer) => answer.inventoryDto is not null;
}
