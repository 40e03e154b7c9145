/*
 * Reports shards gained, with an inventory and a reward status that may be null.
 */
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Progression;

public sealed class TapjoyRewardGiven
{
    public InventoryDto? inventory;
    public int shardsGained;
    public TapjoyStatus? status;
}
