/*
 * Mirrors the hands that the room keeps as player properties and answers whether a card may be
 * used. Resynchronising reads or follows the deck properties; each reading replaces a whole list
 * and then raises its event, so listeners already see the new hand. The checks work on these lists
 * and on the clock's begun turn.
 */
using System.Collections;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Protocol.Properties;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Deck;

/// <inheritdoc cref="IInGameDeckModule"/>
public sealed class InGameDeckModule(IPhotonProperties properties) : BaseGameplayModule, IInGameDeckModule
{
    public UEventHandler DeckChange { get; } = new();

    public UEventHandler AiDeckChange { get; } = new();

    public override string Id => nameof(IInGameDeckModule);

    public IReadOnlyList<DeckCard> ActiveCards { get; private set; } = [];

    public IReadOnlyList<DeckCard> AiActiveCards { get; private set; } = [];

    public EUserActionError CanUseCard(SpellId spellId) => CanUse(ActiveCards, spellId);

    public EUserActionError AiCanUseCard(SpellId spellId) => CanUse(AiActiveCards, spellId);

    /// <summary>
    /// Every player but the local one is checked against the AI hand. An error from the hand is
    /// returned at once, and only a usable card goes on to the check of the hero and the cost.
    /// </summary>
    public EUserActionError CanPlayCard(PlayerId playerId, SpellId spellId) =>
        (playerId == PlayerModule.LocalPlayerId ? CanUseCard(spellId) : AiCanUseCard(spellId)) is not EUserActionError.None and var locked ? locked
        : GamePlayEngine.Module<ISpellModule>().CanCastSpell(new SpellCostInfo(EntityModule.GetPlayerHero(playerId).Id, Databases.Spells[spellId]));

    public override void OnDisable()
    {
        (ActiveCards, AiActiveCards) = ([], []);
        base.OnDisable();
    }

    protected override IEnumerator OnResync()
    {
        properties.Follow(PlayerModule.LocalPlayerId, PlayerProperties.Deck, ReadOwn);
        // Only a bot's hand is followed; that of a human opponent is read once per
        // resynchronisation.
        if (PlayerModule.IsAiGame())
        {
            properties.Follow(PlayerModule.RemotePlayerId, PlayerProperties.Deck, ReadOpponents);
        }
        else
        {
            ReadOpponents();
        }

        yield break;
    }

    /// <summary>
    /// A card with unlockTurn 5 is locked in turn 4 and usable from turn 5. Of several copies, one
    /// unlocked is enough.
    /// </summary>
    private EUserActionError CanUse(IReadOnlyList<DeckCard> hand, SpellId spellId) =>
        hand.Any(card => card.spellId == spellId && card.unlockTurn <= ClockModule.BegunTurn) ? EUserActionError.None : EUserActionError.CardLocked;

    private void ReadOwn()
    {
        ActiveCards = HandOf(PlayerModule.LocalPlayerId);
        DeckChange.RaiseSafely();
    }

    private void ReadOpponents()
    {
        AiActiveCards = HandOf(PlayerModule.RemotePlayerId);
        AiDeckChange.RaiseSafely();
    }

    /// <summary>
    /// A missing deck or card array gives an empty hand, and OfType drops null entries.
    /// </summary>
    private List<DeckCard> HandOf(PlayerId player) =>
        [.. properties.GetPlayerProperty(player, PlayerProperties.Deck)?.cards?.OfType<DeckCard>() ?? []];
}
