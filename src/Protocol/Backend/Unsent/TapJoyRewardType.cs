/*
 * Tells two rewards apart by number; a value left unset is ReduceChestTimerResponse.
 */
namespace Fennow.Protocol.Backend.Unsent;

public enum TapJoyRewardType
{
    ReduceChestTimerResponse = 0,
    TapjoyDoubleCoinResponse = 1,
}
