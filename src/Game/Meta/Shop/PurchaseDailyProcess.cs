using Fennow.Game.Backend.Requests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Shop;

namespace Fennow.Game.Meta.Shop;

/// <summary>As <see cref="PurchaseProcess"/>, for copies of a daily deal's card.</summary>
public sealed class PurchaseDailyProcess : BackendProcess<PurchaseDailyDealResponse>
{
    public PurchaseDailyProcess(PurchaseDailyDealRequest request) => Start(WebServiceURL.PurchaseDailyDealsFull.With(request));

    protected override bool IsComplete(PurchaseDailyDealResponse answer) => answer.inventory is not null;
}
