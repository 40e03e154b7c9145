using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;
using Fennow.Server.Matches;
using Fennow.Server.Rooms.Lobby;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>One of the two players of a match, or the bot: mana, hand, and what counts for the result.</summary>
/// <param name="deck">In the order in which the cards come up.</param>
internal sealed class Side(Room room, MatchSettings settings, PlayerStaticInfo info, int account, SpellId[] deck, Random random)
{
    /// <summary>No account has this id.</summary>
    public const int BotAccount = -1;

    private readonly Hand hand = new(deck, settings.handSize);
    private readonly List<int> spellCategories = [];
    private readonly Dictionary<ECollectableType, int> collected = [];
    private int mana;

    /// <summary>What the last cast has cost, until the room hears more of it.</summary>
    private Bill? openBill;
    private bool hasHadRefund;

    public PlayerStaticInfo Info { get; } = info;

    public PlayerId Id => Info.playerId;

    public int Account { get; } = account;

    public bool IsBot => Account == BotAccount;

    /// <summary>Whom of the content's opponents the bot plays, if any.</summary>
    public string? Bot { get; init; }

    public int KilledHirelings { get; set; }

    public MatchPlayer Result => new(Account, IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(Info.heroId)))
    {
        Bot = Bot,
        KilledMinions = KilledHirelings,
        SpellCategories = spellCategories,
        Collected = collected,
    };

    public void AddMana(int amount)
    {
        mana = Math.Clamp(mana + amount, 0, MatchRules.FullMana);
        room.Write(Id, PlayerProperties.Mana, (byte)mana);
    }

    public void WriteHand() => room.Write(Id, PlayerProperties.Deck, hand.Record);

    /// <param name="card">Nothing when the spell comes from no hand.</param>
    /// <param name="categoriesOf">Tells a card's categories as bits.</param>
    /// <returns>False when the card cannot be played, and then nothing is paid.</returns>
    public bool TryPay(int manaCost, SpellId? card, int turn, Func<SpellId, int> categoriesOf)
    {
        if (card is { } played)
        {
            if (!hand.TryPlay(played, turn))
            {
                return false;
            }

            spellCategories.Add(categoriesOf(played));
            WriteHand();
        }

        openBill = new Bill(turn, Math.Min(manaCost, mana), card is not null);
        AddMana(-manaCost);
        return true;
    }

    /// <summary>The cast has had an effect.</summary>
    public void SettleBill() => openBill = null;

    /// <summary>
    /// Gives back what was paid in an earlier turn without any effect. In its own turn, the game that has cast still tells of that.
    /// Once in a match: a changed game could keep its casts silent and cut its own line in every turn.
    /// </summary>
    public void RefundBill(int turn)
    {
        if (openBill is not { } bill || bill.Turn >= turn || hasHadRefund)
        {
            return;
        }

        (openBill, hasHadRefund) = (null, true);
        AddMana(bill.Mana);
        if (bill.HasCard)
        {
            hand.TakeBack();
            spellCategories.RemoveAt(spellCategories.Count - 1);
            WriteHand();
        }
    }

    public void LockCards(int count, int unlockTurn, int turn)
    {
        hand.Lock(count, unlockTurn, turn, random);
        WriteHand();
    }

    public void Collect(ECollectableType kind) => collected[kind] = collected.GetValueOrDefault(kind) + 1;

    private sealed record Bill(int Turn, int Mana, bool HasCard);
}
