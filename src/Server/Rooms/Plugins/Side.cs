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

    public PlayerStaticInfo Info { get; } = info;

    public PlayerId Id => Info.playerId;

    public int Account { get; } = account;

    public bool IsBot => Account == BotAccount;

    public int KilledHirelings { get; set; }

    public MatchPlayer Result => new(Account, IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(Info.heroId)))
    {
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

    /// <param name="categoriesOf">Tells a card's categories as bits.</param>
    public bool TryPlayCard(SpellId card, int turn, Func<SpellId, int> categoriesOf)
    {
        if (!hand.TryPlay(card, turn))
        {
            return false;
        }

        spellCategories.Add(categoriesOf(card));
        WriteHand();
        return true;
    }

    public void LockCards(int count, int unlockTurn, int turn)
    {
        hand.Lock(count, unlockTurn, turn, random);
        WriteHand();
    }

    public void Collect(ECollectableType kind) => collected[kind] = collected.GetValueOrDefault(kind) + 1;
}
