/*
 * Puts the opening and preview prompts of a chest on screen with made-up contents and checks the
 * words, timing and gems they show. The opening tests bring up their prompt through Open or a
 * ready sample, then tap through it with GoThroughRewards or a loop of their own. The preview test
 * shows its view itself and opens no chest. Opening and Preview turn null once their prompt is
 * gone, which is the signal the tests wait for.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Localisation;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Samples;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.Meta.Progression.ChestDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Progression;

public sealed class ChestPromptTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each test and each data row, so quantities, gems and
    /// language set in one do not reach the next.
    /// </summary>
    private readonly RunningGame game = RunningGame.InMenu();

    public ChestPromptTests() => game.Settle();

    [Fact]
    public void Currencies_come_first_then_the_cards_with_the_rarest_last_and_only_a_first_find_is_new()
    {
        var highest = GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(ERarity.Common);
        game.Give(player => player.Cards.Single(card => card.cardId == SunBolt.Number()).currentLevel = highest);
        // The forced 7 equals the 7 copies in the chest below, yet Sun Bolt must not be marked as
        // new. At its highest level it shows Max and a bare 7 in place of a level and a fraction.
        Inventory.ForceCardQuantity(SunBolt.Number(), 7);
        Inventory.ForceCardQuantity(FireBall.Number(), 3);
        var unknown = BackendNumbers.Card(99999);

        // The unknown card is dropped before counting, so the counter starts at 5 and not 6.
        // Fireball is listed first but comes last as the only rare one, while the two commons keep
        // their order.
        Open(new ChestItemsDto
        {
            chestSubtype = "RARE",
            softCurrency = 30,
            orbs = 2,
            cards = [Copies(FireBall, 2), Copies(unknown, 1), Copies(SunBolt, 7), Copies(Snowstorm, 1)],
        });

        Assert.Equal(
            [
                "5: Gold|x30|500",
                "4: Ability orbs|x2",
                "3: Max|2|7|Sun Bolt|Common|x 7",
                "2: Level 1|4|1/2|Snowstorm|Common|x 1|New",
                "1: Level 1|3|3/2|Fireball|Rare|x 2",
            ],
            game.GoThroughRewards());
        Assert.StartsWith("Deck_Spell_Found Spell_Name=Snowstorm", Assert.Single(game.Tracked, line => line.Contains("Found")));

        static ChestCardDto Copies(SpellGroupId card, int count) => new() { id = card.Number(), quantity = count };
    }

    [Fact]
    public void Who_taps_all_the_time_is_through_quickly_and_leaves_no_counter_sounding()
    {
        // The patient run comes first, in the same game. Each run taps its prompt away before
        // returning, so the second starts without one.
        var (patient, hasty) = (SecondsToFirstReward(taps: false), SecondsToFirstReward(taps: true));

        Assert.InRange(patient, 2.2, 2.5);
        Assert.InRange(hasty, 1.5, 1.7);

        double SecondsToFirstReward(bool taps)
        {
            var start = game.Platform.Clock.RealTime;
            Open(new ChestItemsDto { chestSubtype = "COMMON", softCurrency = 300 });
            while (Opening is not { ItemCount.IsActive: true })
            {
                // Escape keeps the patient run in the same loop without hurrying the chest, and
                // the lower bound of 2.2 seconds would fail if it did.
                game.Type(taps ? Key.Space : Key.Escape);
            }

            var seconds = game.Platform.Clock.RealTime - start;
            // The time is already taken here. Waiting for the counter sound first matters, because
            // otherwise its absence at the end would prove nothing.
            game.RunUntil(IsCounterSounding);
            while (Opening is not null)
            {
                game.Type(Key.Space);
            }

            Assert.False(IsCounterSounding());
            return seconds;
        }

        bool IsCounterSounding() =>
            game.Platform.Sounds.Sources.Any(source => source.IsPlaying && source.Clip!.File.Contains("Counter_Loop"));
    }

    [Fact]
    public void Every_reward_and_the_result_have_room_for_their_words_in_every_language()
    {
        foreach (var language in Texts.Languages)
        {
            // The language is set before the prompt opens, so its words are made in that language
            // from the start.
            game.Platform.Texts.Language = language;
            game.Await(ManagedScreenSamples.Open(EScreen.ChestOpeningPrompt));

            var rewards = game.GoThroughRewards(() =>
            {
                // Runs on each reward at rest, just before the Enter that moves on. The result is
                // no reward, so it gets its own check after the loop.
                Readability.Check(Opening!.Object);
                game.Type(Key.Enter);
            });

            Assert.Equal(7, rewards.Count);
            Readability.Check(Opening!.Object);
            game.Type(Key.Enter);
            game.Settle();
        }
    }

    /// <summary>
    /// A cost of 0 reads as Free, and 500 seconds as 8:20. A video covers 3600 seconds whole, but
    /// leaves one of 3601. With 3 sun and 6 moon gems, VIVARIRAD lights only 5, and ECLIPSE 3 + 5 =
    /// 8.
    /// </summary>
    [Theory]
    [InlineData(ChestSubtype.COMMON, EChestPreviewButtonType.Unlock, 3601, "Opens in|1 h|Open now|12|Crystal ball: 1 h less|50", 0)]
    [InlineData(ChestSubtype.COMMON, EChestPreviewButtonType.Unlock, 3600, "Opens in|1 h|Open now|12|Crystal ball: no wait|50", 0)]
    [InlineData(ChestSubtype.COMMON, EChestPreviewButtonType.Unlock, 500, "Opens in|8:20|Open now|Free|50", 0)]
    [InlineData(ChestSubtype.VOVAVOV, EChestPreviewButtonType.None, 0, "", 3)]
    [InlineData(ChestSubtype.VIVARIRAD, EChestPreviewButtonType.Claim, 0, "Open", 5)]
    [InlineData(ChestSubtype.ECLIPSE, EChestPreviewButtonType.None, 0, "", 8)]
    public void The_preview_shows_what_the_chest_can_hold_its_gems_and_what_can_be_done(
        ChestSubtype kind, EChestPreviewButtonType button, int seconds, string actions, int gems)
    {
        (Inventory.SunGems, Inventory.MoonGems) = (3, 6);
        var chest = new ChestPreviewVisualData
        {
            Rarity = kind, ChestTitle = "Chest", Tier = GameEngine.Module<IDatabasesModule>().Tier[1], MinGold = 20, MaxGold = 80, MinOrbs = 2, MaxOrbs = 2, TotalCardsCount = 9, RareCardsCount = 1,
            Timer = seconds, CanWatchVideo = seconds > 0, Cost = seconds > 600 ? 12 : 0, IsAffordable = false,
        };

        // The callback fails the test if it is called, so the Escape at the end must close the
        // prompt without giving an answer.
        Screens.ShowView(EScreen.ChestPreviewPrompt, EViewLayer.Prompt, new ChestPreviewPromptControllerInfo(chest, button, () => Assert.Fail("Closing is no answer.")));
        game.RunUntil(() => !Screens.IsTransitioning());

        // Rows without actions would leave a separator at the end, which TrimEnd removes.
        Assert.Equal($"Chest|Tier: Sunny Meadow|20-80|Gold|2|Ability orbs|9|Cards|1|Guaranteed rare|{actions}".TrimEnd('|'), Preview!.Words());
        Assert.Equal(gems, Preview!.DayOrbs.Gems.Concat(Preview.NightOrbs.Gems).Count(gem => gem.IsActive));
        Assert.Equal(UIColors.ShopUnaffordableRed, Preview.CostTxt.Color);
        game.Type(Key.Escape);
        game.RunUntil(() => Preview is null);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Hands the loot straight to the opening flow without crediting it, which is why the gold
    /// total above stays at 500 after x30.
    /// </summary>
    private static void Open(ChestItemsDto chest) =>
        GameEngine.Module<IOpenLootFlowModule>().OpenLoot(chest, EScreen.MainHubScreen, []).Execute(waitForScreenDestroy: false);
}
