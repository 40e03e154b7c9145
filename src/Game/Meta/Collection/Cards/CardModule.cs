/*
 * Builds the collection of cards from three sources: the services' list says which cards exist and
 * in which tier, the config gives their definitions, and the inventory gives the level that the
 * player owns. LoadCards joins them at the start and on each reload, and UpdateCard renews the
 * level of one card. The CardDefinition objects come from the config and are changed in place, so
 * whoever holds one sees its new level. Upgrade costs and counts are worked out from this state
 * when asked for.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>Joins the services' list of cards with their definitions and with what the player owns of them.</summary>
public sealed class CardModule : BackendModule, ICardModule, IAccountRelativeModule
{
    /// <summary>A card shows another level.</summary>
    public static readonly PerGameEvent<Action> onCardUpdate = new();

    /// <summary>
    /// In the order of the services' list. Null stands for a card that is listed but has no
    /// definition here or no spell for its level; most questions treat it like a card that is
    /// missing.
    /// </summary>
    private readonly OrderedDictionary<SpellGroupId, CardDefinition?> cards = [];
    private Dictionary<SpellGroupId, CardDefinition> configCardsDefinition = [];
    private Dictionary<ESpellInfoType, CardStatEntry> configCardStatEntries = [];
    private Dictionary<EPowerCategory, CardEffectDescriptionEntry> configCardEffectDescEntries = [];

    public CardModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<IInventoryModule>();
        AddDepedency<IDatabasesModule>();
        AddDepedency<IGameBalancingModule>();
    }

    public override string Id => nameof(ICardModule);

    public IReadOnlyDictionary<SpellGroupId, CardDefinition?> Cards => cards;

    public IReadOnlyList<SpellGroupId> SpellCardsIds { get; private set; } = [];

    public IReadOnlyList<SpellGroupId> MinionCardsIds { get; private set; } = [];

    private IEnumerable<CardDefinition> Known => cards.Values.OfType<CardDefinition>();

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    private static Log Log => GameEngine.Platform.Log;

    /// <summary>
    /// Throws for a card whose entry is null as well as for one that is not listed.
    /// </summary>
    public CardDefinition this[SpellGroupId id] =>
        cards.GetValueOrDefault(id) ?? throw new KeyNotFoundException($"The card {id} is not in the game.");

    /// <summary>The name that all levels of a card share, such as "FireBall": for logs, not for players.</summary>
    public static string CardName(SpellGroupId spellGroupId) => IdMapping.GetSpellGroupIdName(spellGroupId);

    /// <inheritdoc cref="CardName(SpellGroupId)"/>
    public static string CardName(SpellId spellId) =>
        !spellId.IsValid ? "SpellId.Invalid"
        : IdMapping.ExistsSpellId(spellId) ? CardName(spellId.Card())
        : "no-card-name";

    /// <inheritdoc cref="CardName(SpellGroupId)"/>
    public static string CardName(UserCardDto userCard) => CardName((int)userCard.cardId, userCard.currentLevel);

    /// <inheritdoc cref="CardName(SpellGroupId)"/>
    public static string CardName(int cardId, int level) => CardName(IdMapping.GetSpellId(cardId, level));

    public string CardName(SpellId spellId, bool getLocalizedName) =>
        getLocalizedName && IdMapping.ExistsSpellId(spellId)
            ? GameEngine.Platform.Texts[this[spellId.Card()].CardName]
            : CardName(spellId);

    public CardStatEntry? GetCardStatEntry(ESpellInfoType spellInfoType) => configCardStatEntries.GetValueOrDefault(spellInfoType);

    public CardEffectDescriptionEntry? GetCardEffectDescriptionEntry(EPowerCategory type) => configCardEffectDescEntries.GetValueOrDefault(type);

    /// <summary>
    /// Says that the card can be shown, not that the player owns it: a card that is not owned is
    /// bound to level 1 and counts too.
    /// </summary>
    public bool IsCardUnlocked(SpellGroupId id) => cards.GetValueOrDefault(id) is not null;

    public UpgradeCost? GetUpgradeCost(CardDefinition card)
    {
        // A rarer card needs as many copies as a common one of its level, but the gold of a higher one.
        var balancing = GameEngine.Module<IGameBalancingModule>();
        var level = card.SpellDefinition.Level;
        // Without a row for this level in either chart there is no cost, and CanUpdate then says
        // no.
        return balancing.GetCardChartForLevel(level, ERarity.Common) is { } common && balancing.GetCardChartForLevel(level, card.Rarity) is { } own
            ? new UpgradeCost(common.cardCost, own.softCurrencyCost)
            : null;
    }

    /// <summary>
    /// The card has to be known, owned and affordable. If 10 copies and 100 gold are needed, 10
    /// copies and 99 gold are not enough.
    /// </summary>
    public bool CanUpdate(SpellGroupId id) =>
        cards.GetValueOrDefault(id) is { } card
        && Inventory.GetCard(id.Number()) is { } owned
        && GetUpgradeCost(card) is { } cost
        && owned.count >= cost.Copies
        && Inventory.SoftCurrency >= cost.Gold;

    public UpgradeCardProcess UpgradeCard(SpellGroupId id)
    {
        // Tracked before the process is created, so that the event carries the level from which
        // the card is upgraded. An unknown card is not tracked, but still gets its process.
        if (cards.GetValueOrDefault(id) is { SpellDefinition: var spell } card)
        {
            var isHireling = spell.TileValidation.ValidationType == ETileValidation.CanSummonMinion;
            Analytics.TrackEvent(new AnalyticSpellUpgradeEvent(card.CardName, card.Tier, spell.Level, isHireling));
        }

        return new UpgradeCardProcess(id);
    }

    /// <summary>
    /// Only the id of the argument is used; the module's own object is changed and returned. The
    /// level is read from the inventory, which must therefore be up to date before the call.
    /// Listeners are told whether or not the level is another one.
    /// </summary>
    public CardDefinition UpdateCard(CardDefinition cardDefinition)
    {
        var card = this[cardDefinition.CardId];
        TryBindOwnedLevel(card);
        onCardUpdate.Listeners?.Invoke();
        return card;
    }

    /// <summary>
    /// Judges each card on its own: with 100 gold, two cards that cost 100 each both count.
    /// </summary>
    public int GetCardsToUpgradeCount(ESpellType spellType) => IdsOf(spellType).Count(CanUpdate);

    public Dictionary<SpellGroupId, CardDefinition> GetCardsForTier(int tier) =>
        Known.Where(card => card.Tier == tier).ToDictionary(card => card.CardId);

    public FrameTask GetCards() => StartCoroutine(LoadCards());

    public FrameTask ReloadAccountData() => GetCards();

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<CardModuleConfig>(config =>
        {
            configCardsDefinition = config.CardsDefinition.ToDictionary(card => card.CardId);
            configCardStatEntries = config.CardStatEntries.ToDictionary(entry => entry.SpellInfoType);
            configCardEffectDescEntries = config.CardEffectDescriptionEntries.ToDictionary(entry => entry.EffectType);
        });
        // Must wait for the config, because LoadCards looks up each listed card among its
        // definitions.
        yield return LoadCards();
    }

    /// <summary>
    /// Binds the card to the spell of the owned level, or of level 1 when the player has none. On
    /// false the card keeps the spell it had before.
    /// </summary>
    private static bool TryBindOwnedLevel(CardDefinition card)
    {
        var number = card.CardId.Number();
        var spellId = IdMapping.GetSpellId(number, Inventory.GetCard(number)?.currentLevel ?? 1);
        if (!GameEngine.Module<IDatabasesModule>().Spells.TryGetValue(spellId, out var spell))
        {
            Log.Error($"{spellId} not found locally in databasesModule SpellCache! (but spellGroupId {card.CardId} found on server)"
                + "\nCheck IdMapping_Data is correct (and update Photon server).");
            return false;
        }

        card.SpellDefinition = spell;
        return true;
    }

    /// <summary>
    /// Reading SpellDefinition throws while a card has no level, so this goes through Known, which
    /// leaves out the cards that could not be bound.
    /// </summary>
    private IEnumerable<SpellGroupId> IdsOf(ESpellType spellType) =>
        Known.Where(card => card.SpellDefinition.SpellType == spellType).Select(card => card.CardId);

    private IEnumerator LoadCards() => Load(WebServiceURL.CardFull, answer =>
    {
        Log.Info("CardModule got GetCardResponse from server:".Yellow()
            + $" {answer.cards.Length}\n{DebugText.List(answer.cards.OrderBy(card => card.id))}");
        // Copied into a list before anything changes, because the loop below writes new levels
        // into these same objects and a lazy query would see only the new ones.
        var levelsBefore = Known.Select(static card => (Card: card, card.SpellDefinition)).ToList();
        cards.Clear();
        foreach (var listed in answer.cards)
        {
            var id = BackendNumbers.Card(listed.id);
            var card = configCardsDefinition.GetValueOrDefault(id);
            card?.Tier = listed.tier;
            cards[id] = card is not null && TryBindOwnedLevel(card) ? card : null;
        }

        // Has to follow the loop, since the type of a card is known only from the spell that was
        // bound there.
        SpellCardsIds = [.. IdsOf(ESpellType.Card)];
        MinionCardsIds = [.. IdsOf(ESpellType.Minion)];
        // Compares only cards that were known before the load. The first load therefore tells
        // nobody, and neither does a card that is new in the list.
        if (levelsBefore.Exists(static before => before.Card.SpellDefinition != before.SpellDefinition))
        {
            onCardUpdate.Listeners?.Invoke();
        }
    });
}
