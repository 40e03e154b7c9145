/*
 * Lists video rewards; the members bear the names of two records that PushedRecords knows.
 */
namespace Fennow.Protocol.Backend.Progression;

public enum TapJoyRewardType
{
    ReduceChestTimerResponse = 0,
    TapjoyDoubleCoinResponse = 1,
}
