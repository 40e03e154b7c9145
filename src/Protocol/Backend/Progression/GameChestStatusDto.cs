namespace Fennow.Protocol.Backend.Progression;

/// <summary>A chest slot. Times are seconds since 1970.</summary>
public sealed class GameChestStatusDto
{
    /// <summary>The tier of a slot without a chest.</summary>
    public const int EmptySlot = -1;

    public string subtype = "";
    public int tier;

    /// <summary>When the timer was started; 0 before that.</summary>
    public long timestamp;
    public long readyTimestamp;
    public int openingCost;
    public long openingTimeInSec;

    /// <summary>From 1.</summary>
    public int chestIndex;

    /// <summary>A video has shortened the timer.</summary>
    public bool tapjoyReductionApplied;

    public int Timestamp => (int)timestamp;

    public int ReadyTimestamp => (int)readyTimestamp;

    public ChestSubtype Subtype => MemberNamed.Of<ChestSubtype>(subtype);

    public override string ToString() => DebugText.Pairs(
        (nameof(subtype), subtype), (nameof(tier), tier), (nameof(timestamp), timestamp),
        (nameof(readyTimestamp), readyTimestamp), (nameof(openingCost), openingCost),
        (nameof(openingTimeInSec), openingTimeInSec), (nameof(chestIndex), chestIndex),
        (nameof(Timestamp), Timestamp), (nameof(Subtype), Subtype), (nameof(ReadyTimestamp), ReadyTimestamp));
}
