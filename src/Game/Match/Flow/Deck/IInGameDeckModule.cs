using Fennow.Game.Core.Events;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Match.Flow.Deck;

/// <summary>The cards in the hand of the local player and of the bot. The room deals and locks them.</summary>
public interface IInGameDeckModule : IBaseGameplayModule
{
    /// <summary>Whenever the room has written the hand, also when it is the same.</summary>
    UEventHandler DeckChange { get; }

    UEventHandler AiDeckChange { get; }

    IReadOnlyList<DeckCard> ActiveCards { get; }

    /// <summary>Of a human opponent only as of the last resynchronisation.</summary>
    IReadOnlyList<DeckCard> AiActiveCards { get; }

    /// <summary>A card that is not in the hand counts as locked.</summary>
    EUserActionError CanUseCard(SpellId spellId);

    EUserActionError AiCanUseCard(SpellId spellId);

    /// <summary>Whether the player may play that card now: it is in the hand and not locked, and the hero can cast and pay it.</summary>
    EUserActionError CanPlayCard(PlayerId playerId, SpellId spellId);
}
