using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.Meta.Shop.Paying;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

/// <summary>A spell or a hireling at one level, and how the player stands to it.</summary>
/// <param name="Face">Its copies are always the player's own.</param>
/// <param name="UpgradePrice">Nothing at the highest level.</param>
public sealed record DeckBuildingCollectableVisualData(
    CardDefinition Card, SpellDefinition Spell, CardVisualData Face, bool IsUnlocked, bool IsEquipped, Price? UpgradePrice)
{
    public bool HasRequiredQuantityForUpgrade => Copies.State == ECardUpgradeState.CanUpgrade;

    public CardCopies Copies => Face.Copies.GetValueOrDefault();

    /// <param name="spell">The level to show; the player's own unless given.</param>
    public static DeckBuildingCollectableVisualData ExtractData(CardDefinition card, SpellDefinition? spell = null)
    {
        spell ??= card.SpellDefinition;
        var presets = GameEngine.Module<IPresetModule>();
        var maxLevel = GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity);
        return new DeckBuildingCollectableVisualData(
            card,
            spell,
            CardVisualData.Of(card) with { Level = spell.Level, HasReachMaxLevel = spell.Level >= maxLevel },
            IsUnlocked: GameEngine.Module<IInventoryModule>().GetCard(card.CardId.Number()) is not null,
            IsEquipped: presets.CurrentDeck.CardIds.Contains(card.CardId) || presets.CurrentHirelings.Contains(card),
            GameEngine.Module<ICardModule>().GetUpgradeCost(card) is { } cost ? Price.Gold(cost.Gold) : null);
    }

    /// <summary>Names the tier from which the card can be found.</summary>
    public void ShowTierIn(Text text) => GameEngine.Module<IDatabasesModule>().Tier[Card.Tier].ShowIn(text);
}
