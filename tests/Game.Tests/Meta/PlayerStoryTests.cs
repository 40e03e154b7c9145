/*
 * Plays one player's evening in the menus as a chain of steps: a card upgrade, a chest from start
 * to opening, two changes of deck and a daily deal. All steps share one game and build on what the
 * earlier ones left behind, so their order in the list matters and none can be run by itself.
 * After each of them AssertInStep compares the game with the services, and the steps themselves
 * check the exact amounts.
 */
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Backend.Progression;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta;

/// <summary>An evening between matches. After each step, every number in the game is that of the services.</summary>
public sealed class PlayerStoryTests : IDisposable
{
    /// <summary>
    /// Sets the gold price of an upgrade to 20 times the square of the level reached, so that level
    /// 2 costs 20 × 4 = 80.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"cardLevels": {"goldPerSquaredLevel": 20}}""");

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_game_stays_in_step_with_the_services()
    {
        Action[] story =
        [
            UpgradeACardAcrossALevel,
            StartTheFirstChest,
            FinishItEarly,
            OpenIt,
            ChangeTheDeck,
            ChangeItBackAndComeAgain,
            WantADealWithTooLittleGold,
            BuyItWithJustEnough,
        ];

        foreach (var step in story)
        {
            step();
            game.AssertInStep();
        }
    }

    private void UpgradeACardAcrossALevel()
    {
        // Two more copies pay for the upgrade, and with 20 experience the upgrade is enough to
        // pass the end of the player's first level.
        game.Give(player =>
        {
            player.AddCard(SunBolt.Number(), 2);
            player.Experience = 20;
        });

        Assert.True(game.Finish(Cards.UpgradeCard(SunBolt)).Success);
        Cards.UpdateCard(Cards[SunBolt]);

        // Of the 500 gold at the start 420 are left, and one copy remains of the card. The new
        // player level begins with 5 experience and has brought an orb.
        Assert.Equal((2, 1, 500 - 80), (Cards[SunBolt].SpellDefinition.Level, Inventory.GetCard(SunBolt.Number())?.count, Inventory.SoftCurrency));
        Assert.Equal((2, 5, 1), (Levels.CurrentLevel, Levels.CurrentXP, Orbs.AbilityOrbs));
    }

    private void StartTheFirstChest()
    {
        Assert.True(game.Finish(Chests.StartChest(0)).Success);
        // A minute is too short for the chest to be ready, so it must still be unlocking.
        game.Pass(TimeSpan.FromMinutes(1));

        Assert.Equal(EChestState.Unlocking, Chests.GetChestState(0));
        AssertSlotsInStep();
    }

    private void FinishItEarly()
    {
        // Both are noted before the payment, as the shards left are worked out from them.
        var (shards, price) = (Inventory.HardCurrency, Chests.GetChestPrice(0));

        Assert.True(game.Finish(Chests.UnlockChest(0)).Success);
        Chests.FakeUnlockChest(0);

        // A price of 0 would make the comparison below meaningless, and one above the shards could
        // not have been paid.
        Assert.InRange(price, 1, shards);
        Assert.Equal((EChestState.Unlocked, shards - price), (Chests.GetChestState(0), Inventory.HardCurrency));
    }

    private void OpenIt()
    {
        var copies = Inventory.CardOwned.Sum(card => card.count);

        Assert.True(game.Finish(Chests.OpenChest(ChestSubtype.COMMON, 0)).Success);

        // The chest holds eight cards. Summing all copies works whether they are new cards or more
        // of old ones.
        Assert.Equal((EChestState.Empty, copies + 8), (Chests.GetChestState(0), Inventory.CardOwned.Sum(card => card.count)));
        AssertSlotsInStep();
    }

    private void ChangeTheDeck()
    {
        game.Swap(FireBall, by: ChainLightning);

        // The new card takes the place of the old one, here the second, and does not go to the end
        // of the deck.
        Assert.Equal([SunBolt, ChainLightning], Presets.CurrentDeck.CardIds[..2]);
    }

    private void ChangeItBackAndComeAgain()
    {
        game.Swap(ChainLightning, by: FireBall);
        // The deck is read from the services again, which shows that the change back was saved.
        game.Restart();

        Assert.Equal([SunBolt, FireBall], Presets.CurrentDeck.CardIds[..2]);
    }

    private void WantADealWithTooLittleGold()
    {
        var deal = Shop.DailyDeals[^1];
        // One gold short of the price for all that remains of the deal.
        game.Give(player => player.Gold = deal.maxCardPrice - 1);
        game.ExpectsErrors = true;

        Assert.False(game.Finish(Shop.PurchaseDailyDeal(deal.cardId, deal.remainingQuantity)).Success);
        game.ExpectsErrors = false;
    }

    private void BuyItWithJustEnough()
    {
        // The same deal as in the step before, which left its quantity untouched by failing.
        var deal = Shop.DailyDeals[^1];
        // A card that is not owned yet counts as 0 copies.
        var copies = (Inventory.GetCard(deal.cardId)?.count ?? 0) + deal.remainingQuantity;
        // The single coin brings the gold to exactly the price, so that nothing is left after the
        // purchase.
        game.Give(player => player.Gold++);

        var purchase = game.Finish(Shop.PurchaseDailyDeal(deal.cardId, deal.remainingQuantity));
        Assert.True(purchase.Success);
        // The test itself hands the inventory and the deals from the answer to the modules before
        // it compares.
        Inventory.UpdateInventory(purchase.Data.inventory);
        Shop.UpdateDailyDeals(purchase.Data.dailyDeals);

        Assert.Equal((0, copies, 0), (Inventory.SoftCurrency, Inventory.GetCard(deal.cardId)?.count, Shop.DailyDeals[^1].remainingQuantity));
    }

    /// <summary>
    /// The general comparison leaves out the chest slots, so the steps that start and open a chest
    /// check them here.
    /// </summary>
    private void AssertSlotsInStep() => Assert.Equal(
        game.Stored.Chests.Slots.Select(slot => (slot.subtype, slot.tier, slot.readyTimestamp)),
        Chests.GetAllNormalChest.Select(slot => (slot.subtype, slot.tier, slot.readyTimestamp)));
}
