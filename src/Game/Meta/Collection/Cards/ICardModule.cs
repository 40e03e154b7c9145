using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Meta.Collection.Cards;

/// <summary>The cards of the game, spells and hirelings, each at the level that the player owns, and their upgrades.</summary>
public interface ICardModule : IBaseModule
{
    /// <summary>All that the services list, in their order; one that this content does not know has no definition.</summary>
    IReadOnlyDictionary<SpellGroupId, CardDefinition?> Cards { get; }

    IReadOnlyList<SpellGroupId> SpellCardsIds { get; }

    /// <summary>The hirelings.</summary>
    IReadOnlyList<SpellGroupId> MinionCardsIds { get; }

    /// <summary>A card that has to be known, such as one of the two lists or of a deck.</summary>
    CardDefinition this[SpellGroupId id] { get; }

    CardStatEntry? GetCardStatEntry(ESpellInfoType spellInfoType);

    CardEffectDescriptionEntry? GetCardEffectDescriptionEntry(EPowerCategory type);

    /// <summary>Whether the card is in the game. Whether the player owns it, the inventory knows.</summary>
    bool IsCardUnlocked(SpellGroupId id);

    /// <summary>What the card's next level costs; nothing at its highest.</summary>
    UpgradeCost? GetUpgradeCost(CardDefinition card);

    /// <summary>Whether the player owns the card, and the copies and the gold for its next level.</summary>
    bool CanUpdate(SpellGroupId id);

    /// <summary>The card goes on showing its old level until <see cref="UpdateCard"/>.</summary>
    UpgradeCardProcess UpgradeCard(SpellGroupId id);

    /// <summary>Brings the card to the level that the player owns and raises <see cref="CardModule.onCardUpdate"/>.</summary>
    CardDefinition UpdateCard(CardDefinition cardDefinition);

    int GetCardsToUpgradeCount(ESpellType spellType);

    Dictionary<SpellGroupId, CardDefinition> GetCardsForTier(int tier);

    FrameTask GetCards();
}
