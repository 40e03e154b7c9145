/*
 * Checks how the inventory takes in changes: whole records through UpdateInventory and single
 * values through its setters and card methods. The tests look at what follows from a change,
 * namely the gem chest, the counts of won gems, the update event, affordable prices and the
 * ownership of heroes and skins. Each test has its own running game, in the menu from the start.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Meta.Collection;

public sealed class InventoryTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Five gems of a colour open a chest, and five of both open ECLIPSE. From 5 and 3 to 5 and 4
    /// the sun gems still bring VOVAVOV, though a moon gem was won. From 5 and 5 to 5 and 0 there
    /// is no chest, as moon gems were spent.
    /// </summary>
    [Theory]
    [InlineData(4, 2, 5, 2, "VOVAVOV")]
    [InlineData(0, 4, 0, 5, "VIVARIRAD")]
    [InlineData(5, 4, 5, 5, "ECLIPSE")]
    [InlineData(5, 3, 5, 4, "VOVAVOV")]
    [InlineData(3, 3, 4, 4, null)]
    [InlineData(5, 5, 5, 0, null)]
    public void Won_gems_bring_the_chest_that_they_open(int sunBefore, int moonBefore, int sun, int moon, string? chest)
    {
        // The hub would take the won gems in order to show them.
        GameEngine.Module<IUIModule>().CloseView(EScreen.MainHubScreen, new CloseViewParameters(ForceTransition: true, SkipOutro: true));
        (Inventory.SunGems, Inventory.MoonGems) = (sunBefore, moonBefore);

        Inventory.UpdateInventory(new InventoryDto { sunGems = sun, moonGems = moon });
        // An update without a record must leave the chest and the won gems of the one before
        // untouched.
        Inventory.UpdateInventory(null);

        Assert.Equal(chest, GameEngine.Module<IChestModule>().GemChest?.subtype);
        Assert.Equal((sun - sunBefore, moon - moonBefore), (Inventory.SunGemsWon, Inventory.MoonGemsWon));
    }

    [Fact]
    public void Of_the_single_changes_only_gold_is_announced()
    {
        var updates = 0;
        InventoryModule.update.AddListener(() => updates++);

        (Inventory.HardCurrency, Inventory.SunGems, Inventory.MoonGems) = (40, 1, 1);
        // Both calls are made for a card that is owned and for one that is not. SunBolt ends with
        // 4 copies and Snowstorm with 3, so for neither do the two threes add up.
        foreach (var card in new[] { SunBolt.Number(), Snowstorm.Number() })
        {
            Inventory.UpdateCardQuantity(card, 3);
            Inventory.AddCardOwned(card, 3);
        }

        Inventory.ForceCardQuantity(FireBall.Number(), 9);
        // Gems, hard currency and cards have changed by now without an event. The gold set next
        // raises the count to 1.
        Assert.Equal(0, updates);
        Inventory.SoftCurrency = 100;

        Assert.Equal(1, updates);
        Assert.Equal([9, 4, 3], new[] { FireBall, SunBolt, Snowstorm }.Select(card => Inventory.GetCard(card.Number())?.count));
        Assert.Equal((Snowstorm.Number(), 1), (Inventory.CardOwned[^1].cardId, Inventory.CardOwned[^1].currentLevel));
        // With 100 gold and 40 hard currency, a price in gold decides alone: 100 and 999 is
        // affordable. The second price counts when the first is 0, and having the exact amount is
        // enough.
        Assert.Equal(
            [true, false, true, false],
            new[] { (100, 999), (101, 0), (0, 40), (0, 41) }.Select(price => Inventory.IsItemAffordable(price.Item1, price.Item2)));
    }

    [Fact]
    public void Heroes_are_owned_as_soon_as_the_inventory_says_so()
    {
        // The first hero owned is the first in the list, not the one with the lowest number, hence
        // 2 before 1.
        Inventory.UpdateInventory(new InventoryDto { heroOwned = [2, 1], skinOwned = [3] });

        Assert.Equal((Vorira, true), (Inventory.FirstHeroOwned, Heroes.IsOwned(Vorira)));
        Assert.Equal((true, false), (Inventory.IsSkinOwned(3), Inventory.IsSkinOwned(4)));

        // A record without lists takes heroes away again, unlike a null record, which changes
        // nothing.
        Inventory.UpdateInventory(new InventoryDto());

        Assert.Equal((HeroId.Invalid, false), (Inventory.FirstHeroOwned, Heroes.IsOwned(Vorira)));
    }
}
