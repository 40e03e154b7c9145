using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Settings;

namespace Fennow.Server.Cards;

/// <summary>Raises cards to their next level for copies and gold, which also brings their player forward.</summary>
public sealed class CardUpgrades(GameRules rules, ServerClock clock, Experience experience)
{
    /// <summary>A rarer card begins so many levels further up on the scale of common cards.</summary>
    private const int LevelsPerRarity = 3;

    public Answer<LevelCardDto> Upgrade(Player player, long id)
    {
        if (player.Card(id) is not { } owned || rules.Catalogue.Card(id) is not { } card)
        {
            return Refusal.NotOwned;
        }

        var next = owned.currentLevel + 1;
        var onCommonScale = next + LevelsPerRarity * (int)Catalogue.RarityOf(card);

        // Copies go by the card's own level, everything else by the common scale.
        if (rules.Tables.Chart(BalancingTables.Cards, next) is not { } copies
            || rules.Tables.Chart(BalancingTables.Cards, onCommonScale) is not { } price
            || rules.Tables.Reward(BalancingTables.Cards, onCommonScale) is not { } reward)
        {
            return Refusal.AlreadyDone;
        }

        if (owned.count < copies.cardCost || !player.TryPay(CurrencyType.SOFT, price.softCurrencyCost))
        {
            return Refusal.NotEnoughCurrency;
        }

        owned.count -= copies.cardCost;
        owned.currentLevel = next;
        var gained = experience.Add(player, reward.xpGained);
        player.Orbs += reward.abilityOrbGained;
        gained.orbsDelta += reward.abilityOrbGained;
        return new LevelCardDto
        {
            inventoryTransactionDto = new InventoryTransactionDto { inventoryDto = player.Inventory(clock) },
            accountDeltaDto = gained,
        };
    }
}
