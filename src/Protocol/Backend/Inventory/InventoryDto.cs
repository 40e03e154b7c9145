/*
 * Gathers currencies, gems, cards and owned ids into one snapshot, which answers such as
 * InventoryTransactionDto and EndOfGamePlayerUpdate carry. ToString prints the four amounts first,
 * then each array under its length.
 */
namespace Fennow.Protocol.Backend.Inventory;

/// <summary>Everything a player owns, by backend numbers.</summary>
public sealed class InventoryDto
{
    /// <summary>Gold.</summary>
    public int softCurrency;

    /// <summary>Shards.</summary>
    public int hardCurrency;
    public int sunGems;
    public int moonGems;
    public UserCardDto[] cards = [];
    public long[] skinOwned = [];
    public long[] emoteOwned = [];
    public long[] starterPackOwned = [];
    public long[] heroOwned = [];
    /// <summary>
    /// Unlike the arrays above, this may be null, and ToString leaves it out.
    /// </summary>
    public PassDto[]? passes;

    /// <summary>
    /// Reads Length of all five arrays, so none of them may be null here; their empty defaults keep
    /// that true for a new record.
    /// </summary>
    public override string ToString() => DebugText.Pairs(
            (nameof(softCurrency), softCurrency), (nameof(hardCurrency), hardCurrency),
            (nameof(sunGems), sunGems), (nameof(moonGems), moonGems))
        + $"\n\nUserCardDto[{cards.Length}]:\n{DebugText.List(cards)}"
        + $"\nskinOwned[{skinOwned.Length}]:\n{DebugText.List(skinOwned)}"
        + $"\nemoteOwned[{emoteOwned.Length}]:\n{DebugText.List(emoteOwned)}"
        + $"\nstarterPackOwned[{starterPackOwned.Length}]:\n{DebugText.List(starterPackOwned)}"
        + $"\nheroOwned[{heroOwned.Length}]:\n{DebugText.List(heroOwned)}";
}
