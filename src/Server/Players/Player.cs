/*
 * Holds a player's progress, money and belongings, and keeps the rules for changing money and
 * cards. Balance maps a currency to its field, Add writes back through the same mapping, and
 * TryPay compares the price with Balance before it lets Add subtract it. Card and AddCard work on
 * one list, which presets consult for ownership, counts and levels. Quests, presets and abilities
 * are altered from outside, directly on the properties. Inventory turns the current state into an
 * answer for the client.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Chests;
using Fennow.Server.Clans;
using Fennow.Server.Matches;
using Fennow.Server.Quests;
using Fennow.Server.Rewards;
using Fennow.Server.Shop;

namespace Fennow.Server.Players;

/// <summary>Everything that the services keep of one player; stored as one document. Numbers are backend numbers.</summary>
public sealed class Player
{
    public int Id { get; set; }

    public string Name { get; set; } = "";

    /// <summary>In milliseconds since 1970.</summary>
    public long CreatedAt { get; set; }

    public OnboardingState Onboarding { get; set; } = new();

    public MatchRecord Matches { get; set; } = new();

    public int Level { get; set; } = 1;

    /// <summary>Inside the level.</summary>
    public int Experience { get; set; }

    /// <summary>
    /// Level-ups add them and learning abilities spends them; Balance, Add and TryPay do not reach
    /// them.
    /// </summary>
    public int Orbs { get; set; }

    public int Gold { get; set; }

    public int Shards { get; set; }

    public int SunGems { get; set; }

    public int MoonGems { get; set; }

    public List<UserCardDto> Cards { get; set; } = [];

    public List<long> Heroes { get; set; } = [];

    public List<long> Skins { get; set; } = [];

    public List<long> Emotes { get; set; } = [];

    public List<long> StarterPacks { get; set; } = [];

    public List<Pass> Passes { get; set; } = [];

    /// <summary>What each hero has learned, in that order.</summary>
    public List<UserHeroDto> Abilities { get; set; } = [];

    public List<PresetDto> Presets { get; set; } = [];

    public ChestState Chests { get; set; } = new();

    public QuestState Quests { get; set; } = new();

    public DailyRewardState DailyRewards { get; set; } = new();

    public ShopState Shop { get; set; } = new();

    public TradeState Trades { get; set; } = new();

    public bool HasLinkReward { get; set; }

    /// <summary>
    /// Gives the stored object itself, so a change to it changes the player; null means that he
    /// does not own the card.
    /// </summary>
    public UserCardDto? Card(long id) => Cards.Find(card => card.cardId == id);

    public void AddCard(long id, int copies)
    {
        if (Card(id) is { } owned)
        {
            owned.count += copies;
        }
        else
        {
            Cards.Add(new UserCardDto { cardId = id, count = copies, currentLevel = 1 });
        }
    }

    public int Balance(CurrencyType currency) => currency switch
    {
        CurrencyType.SOFT => Gold,
        CurrencyType.HARD => Shards,
        CurrencyType.SUN_GEM => SunGems,
        _ => MoonGems,
    };

    /// <summary>
    /// A negative amount takes away; TryPay has checked by then that the balance covers it. The sum
    /// is made in long, so 2147483600 plus 100 ends at 2147483647 and does not wrap round.
    /// </summary>
    public void Add(CurrencyType currency, int amount)
    {
        // A balance stops at its end instead of turning into a debt.
        var balance = (int)Math.Min((long)Balance(currency) + amount, int.MaxValue);
        switch (currency)
        {
            case CurrencyType.SOFT: Gold = balance; break;
            case CurrencyType.HARD: Shards = balance; break;
            case CurrencyType.SUN_GEM: SunGems = balance; break;
            // Has to match the last arm of Balance, or a sum read from one field would be written
            // to another.
            default: MoonGems = balance; break;
        }
    }

    /// <returns>Whether the player could pay; nothing is taken otherwise.</returns>
    public bool TryPay(CurrencyType currency, long price)
    {
        // A negative price would pay the player. Past this check the price is no more than an int
        // balance, so the cast below loses nothing.
        if (price < 0 || price > Balance(currency))
        {
            return false;
        }

        Add(currency, -(int)price);
        return true;
    }

    public InventoryDto Inventory(ServerClock clock) => new()
    {
        softCurrency = Gold,
        hardCurrency = Shards,
        sunGems = SunGems,
        moonGems = MoonGems,
        cards = [.. Cards],
        skinOwned = [.. Skins],
        emoteOwned = [.. Emotes],
        starterPackOwned = [.. StarterPacks],
        heroOwned = [.. Heroes],
        passes = [.. Passes.Select(pass => pass.Answer(clock))],
    };
}
