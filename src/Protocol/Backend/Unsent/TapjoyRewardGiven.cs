/*
 * Carries what a reward gave: the shards gained, with inventory and status null if not given.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Protocol.Backend.Unsent;

public sealed class TapjoyRewardGiven
{
    public InventoryDto? inventory;
    public int shardsGained;
    public TapjoyStatus? status;
}
