/*
 * Upgrade checks everything before it changes the card: that the player owns it, that a next level
 * exists, then copies and gold. Only after payment do level, experience and orbs move, so a
 * refusal leaves the card as it was.
 */
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Settings;

namespace Fennow.Server.Cards;

/// <summary>Raises cards to their next level for copies and gold, which also brings their player forward.</summary>
public sealed class CardUpgrades(GameRules rules, ServerClock clock, Experience experience)
{
    public Answer<LevelCardDto> Upgrade(Player player, long id)
    {
        if (player.Card(id) is not { } owned || rules.Catalogue.Card(id) is not { } card)
        {
            return Refusal.NotOwned;
        }

        var next = owned.currentLevel + 1;
        // A card at level 3 with a levelDelta of 2 goes to level 4: its copies are read at 4, its
        // price and reward at 6.
        var onCommonScale = next + card.levelDelta;

        // Copies go by the card's own level, everything else by the common scale.
        if (rules.Tables.Chart(LevelKinds.Card, next) is not { } copies
            || rules.Tables.Chart(LevelKinds.Card, onCommonScale) is not { } price
            || rules.Tables.Reward(LevelKinds.Card, onCommonScale) is not { } reward)
        {
            return Refusal.AlreadyDone;
        }

        // Copies are compared first, because TryPay takes the gold: a player short of copies must
        // not pay.
        if (owned.count < copies.cardCost || !player.TryPay(CurrencyType.SOFT, price.softCurrencyCost))
        {
            return Refusal.NotEnoughCurrency;
        }

        owned.count -= copies.cardCost;
        owned.currentLevel = next;
        var gained = experience.Add(player, reward.xpGained);
        player.Orbs += reward.abilityOrbGained;
        // Added to what Experience.Add reports, so that the client's delta matches the orbs
        // credited above.
        gained.orbsDelta += reward.abilityOrbGained;
        return new LevelCardDto
        {
            inventoryTransactionDto = new InventoryTransactionDto { inventoryDto = player.Inventory(clock) },
            accountDeltaDto = gained,
        };
    }
}
