using System.Collections;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Services.Notifications;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>Ends the timer of a chest slot for shards. The slot itself is left to the caller, who shows it ready.</summary>
public sealed class UnlockChestProcess : BackendProcess<InventoryTransactionDto>
{
    /// <param name="chestToUnlock">The slot, from 0.</param>
    public UnlockChestProcess(int chestToUnlock) =>
        Start(WebServiceURL.UnlockChestFormat.Fill(chestToUnlock + 1), tries: MaxRetryCount, needsInternet: true);

    protected override bool IsComplete(InventoryTransactionDto answer) => answer.inventoryDto is not null;

    protected override void Apply(InventoryTransactionDto answer)
    {
        GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventoryDto);
        GameEngine.Module<INotificationModule>().UnScheduleNotification(Notification.Type.Chest);
    }

    protected override IEnumerator FollowFailure() => GameEngine.Module<IChestModule>().FetchAfterFailure();
}
