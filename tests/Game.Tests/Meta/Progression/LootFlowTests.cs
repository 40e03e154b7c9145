/*
 * Checks how answers of the services turn into chest openings. Loot.OpenLoot makes a flow from a
 * purchase, a code, a quest or the contents of a chest, Execute starts it, and GoThroughRewards
 * steps through the opening and returns the words of each reward. Where an answer carries an
 * inventory, Owning builds it from the cards held now plus chosen balances, so the expected gains
 * are differences from the player's start.
 */
using Fennow.Engine.Input;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Opening;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.Meta.Progression.ChestDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class LootFlowTests : IDisposable
{
    private const EScreen Hub = EScreen.MainHubScreen;

    /// <summary>
    /// The base of the sums below: an answer with 600 gold means a gain of 100, and one with 40
    /// shards a loss of 10.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu("""{"newUser": {"gold": 500, "shards": 50}}""");

    public LootFlowTests() => game.Settle();

    private static IOpenLootFlowModule Loot => GameEngine.Module<IOpenLootFlowModule>();

    /// <summary>
    /// In the first case both balances grow, but only the 50 shards are shown. In the second the
    /// shards fall, so the 100 gold are shown instead.
    /// </summary>
    [Theory]
    [InlineData(600, 100, "1: Shards|x50|100")]
    [InlineData(600, 40, "1: Gold|x100|600")]
    public void Bare_currency_comes_in_a_free_chest_and_shards_before_gold(int gold, int shards, string reward)
    {
        Loot.OpenLoot(new ShopPurchaseDto { inventoryDto = Owning(gold, shards) }, Hub, []).Execute(waitForScreenDestroy: false);

        Assert.Equal([reward], game.GoThroughRewards());
        Assert.True(game.Shows("ChestNames/Free"));
    }

    [Fact]
    public void An_answer_with_nothing_to_show_is_taken_over_and_keeps_nobody_waiting()
    {
        var quest = new ClaimDailyQuestResponse { reward = new QuestRewardDto { type = "SOFT_CURRENCY" }, inventory = Owning(700, 50) };
        var shown = 0;
        // Both flows are made before either is executed. The first brings the gold to 700 and the
        // second the shards to 20.
        foreach (var flow in new[] { Loot.OpenLoot(quest, Hub, [Hub]), Loot.OpenLoot(new InventoryTransactionDto { inventoryDto = Owning(700, 20) }, Hub, [Hub]) })
        {
            flow.ScreenShown += () => shown++;
            // No opening is shown, so nothing will be destroyed; a flow that waited for it all the
            // same would never let this end.
            game.Await(flow.Execute(waitForScreenDestroy: true));
        }

        Assert.Equal((2, 700, 20), (shown, Inventory.SoftCurrency, Inventory.HardCurrency));
        Assert.Null(Opening);
    }

    /// <summary>
    /// The screen shows three orbs in each case; only the balance differs. Bare contents of a RARE
    /// chest add nothing, while those of a COMMON_DAILY_REWARD chest are added like the orbs of the
    /// other sources.
    /// </summary>
    [Theory]
    [InlineData("purchase", "RARE", 3)]
    [InlineData("code", "RARE", 3)]
    [InlineData("quest", "RARE", 3)]
    [InlineData("contents", "COMMON_DAILY_REWARD", 3)]
    [InlineData("contents", "RARE", 0)]
    public void Orbs_are_added_unless_the_opening_of_the_chest_has_done_so(string source, string kind, int added)
    {
        var (chest, before) = (new ChestItemsDto { chestSubtype = kind, orbs = 3 }, Orbs.AbilityOrbs);
        var flow = source switch
        {
            "purchase" => Loot.OpenLoot(new ShopPurchaseDto { chests = [chest] }, Hub, []),
            "code" => Loot.OpenLoot(new InventoryTransactionDto { chests = [chest] }, Hub, []),
            "quest" => Loot.OpenLoot(new ClaimDailyQuestResponse { reward = new QuestRewardDto { type = "CHEST" }, chestItems = chest }, Hub, []),
            _ => Loot.OpenLoot(chest, Hub, []),
        };

        flow.Execute(waitForScreenDestroy: false);

        Assert.Equal(["1: Ability orbs|x3"], game.GoThroughRewards());
        Assert.Equal(before + added, Orbs.AbilityOrbs);
    }

    [Fact]
    public void Several_chests_come_one_after_another_and_each_counts_on_from_the_one_before()
    {
        List<string> told = [];
        // The inventory is the state after both chests: 500 + 10 + 20 = 530 gold, and two copies
        // of a card that is new to the player. The first chest must therefore count to 510 and
        // 1/2, not straight to the end.
        var after = Owning(530, 50);
        after.cards = [.. after.cards, new UserCardDto { cardId = Snowstorm.Number(), count = 2, currentLevel = 1 }];
        var flow = Loot.OpenLoot(new ShopPurchaseDto { inventoryDto = after, chests = [Chest(gold: 10), Chest(gold: 20)] }, Hub, [Hub]);
        flow.QuitClicked += () => told.Add("confirmed");
        flow.ScreenShown += () => told.Add("shown");
        Screens.OnViewOfTypeReveal(Hub).AddListener(() => told.Add("hub"));
        // This event belongs to the class and not to the flow, so the listener is removed below to
        // keep it out of later tests.
        ChestOpeningPromptController.chestOpenend.AddListener(OnGone);
        var task = flow.Execute(waitForScreenDestroy: true);

        Assert.Collection(game.GoThroughRewards(), gold => Assert.EndsWith("x10|510", gold), card => Assert.Matches(@"\|1/2\|.*\|New$", card));
        game.Type(Key.Enter);
        Assert.Collection(game.GoThroughRewards(), gold => Assert.EndsWith("x20|530", gold), card => Assert.Matches(@"\|2/2\|.*\|x 1$", card));
        // Having seen the last reward is not enough: the task stays open until the opening is
        // confirmed and gone.
        Assert.False(task.IsOver);
        game.Type(Key.Enter);
        game.Type(Key.Enter);
        game.Await(task);
        ChestOpeningPromptController.chestOpenend.RemoveListener(OnGone);

        // "shown" comes once for the whole flow, while "confirmed" and "gone" come for each chest.
        // The hub is revealed after the last confirmation but before the last chest is gone.
        Assert.Equal(["shown", "confirmed", "gone", "confirmed", "hub", "gone"], told);

        void OnGone() => told.Add("gone");

        static ChestItemsDto Chest(int gold) =>
            new() { chestSubtype = "COMMON", softCurrency = gold, cards = [new ChestCardDto { id = Snowstorm.Number(), quantity = 1 }] };
    }

    public void Dispose() => game.Dispose();

    private static InventoryDto Owning(int gold, int shards) => new() { softCurrency = gold, hardCurrency = shards, cards = [.. Inventory.CardOwned] };
}
