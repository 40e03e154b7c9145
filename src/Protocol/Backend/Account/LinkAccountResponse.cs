using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Account;

public sealed class LinkAccountResponse
{
    public bool success;

    /// <summary>The whole inventory, with what the link earned.</summary>
    public InventoryDto? reward;
}
