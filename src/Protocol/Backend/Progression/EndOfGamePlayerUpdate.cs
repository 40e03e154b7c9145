using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Progression;

/// <summary>What a match brought its player; pushed when it is over.</summary>
public sealed class EndOfGamePlayerUpdate
{
    public List<ActiveQuestDto> quests = [];
    public InventoryDto? inventory;

    /// <summary>The slot with the chest that was won, if any; index -1 for a chest of the campaign.</summary>
    public GameChestStatusDto? chestGained;
    public int softCurrencyGained;

    /// <summary>The gold that a video would add now; 0 when none is due.</summary>
    public int softCurrencyIfWatchingAd;
    public int doubleCoinsGained;
    public int oldTrophies;
    public int newTrophies;
    public bool winner;
    public int sunGems;
    public int moonGems;

    /// <summary>Taken in the match, but beyond a full row.</summary>
    public int sunGemsLost;
    public int moonGemsLost;

    public override string ToString() => DebugText.Pairs(
        (nameof(quests), quests), (nameof(inventory), inventory), (nameof(chestGained), chestGained),
        (nameof(softCurrencyGained), softCurrencyGained), (nameof(softCurrencyIfWatchingAd), softCurrencyIfWatchingAd),
        (nameof(doubleCoinsGained), doubleCoinsGained), (nameof(oldTrophies), oldTrophies),
        (nameof(newTrophies), newTrophies), (nameof(winner), winner), (nameof(sunGems), sunGems), (nameof(moonGems), moonGems),
        (nameof(sunGemsLost), sunGemsLost), (nameof(moonGemsLost), moonGemsLost));
}
