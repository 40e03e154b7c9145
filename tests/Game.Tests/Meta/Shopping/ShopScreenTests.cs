/*
 * Plays the shop as its visitors see it: the tests enter it from the hub, click, type or let time
 * pass, and then read the shelves, the prompts and the texts. Each test creates its own game or
 * services, and the using declaration disposes them at its end. Shelves, Shop and Screens are
 * reached statically, without naming a game, so each test here runs a single one. After an input
 * the game needs frames, through Run or Settle, before its screen can be read.
 */
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Meta.Shop.Details;
using Fennow.Game.Meta.Shop.Shelves;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.Meta.Shopping.ShopDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Shopping;

public sealed class ShopScreenTests
{
    [Fact]
    public void The_next_days_deals_close_the_prompt_and_its_question_and_fill_the_shelf()
    {
        using var game = RunningGame.InMenu();
        game.EnterShop();
        game.Open(Shelves.CardsContainer.Object, 1);
        game.Click("buttonBundle");
        game.Settle();
        var old = Shop.DailyDeals;

        // A sleep within the same day also brings a new deals object, but that alone must not
        // close the prompt. Only the next day's deals further down may do so.
        game.Sleep(TimeSpan.FromMinutes(10));
        game.RunUntil(() => Shop.DailyDeals != old);
        game.Settle();
        Assert.True(HasPrompt);

        game.Pass(TimeSpan.FromDays(1));
        game.Run(1);

        Assert.NotSame(old, Shop.DailyDeals);
        // The deals are not marked as new because the open shop already shows them, and closing
        // the question must not have bought anything.
        Assert.Equal((false, false, 0), (HasPrompt, Shop.IsNewlyUpdated, game.Purchases()));
        // Compares the titles in the order of the slots, so a missing, surplus or misplaced slot
        // fails as well.
        Assert.Equal(
            Shop.DailyDeals.Select(deal => game.Platform.Texts[Cards[BackendNumbers.Card(deal.cardId)].CardName]),
            Shelves.CardsContainer.Object.Children.Select(static slot => slot.Get<ShopScreenCardSlot>()!.CardTitleTxt.Value));
        game.AssertInStep();
    }

    [Fact]
    public void The_open_shop_shows_after_a_sleep_what_was_sold_meanwhile()
    {
        using var game = RunningGame.InMenu();
        game.EnterShop();
        var old = Shop.DailyDeals;
        // The stored player changes without the game being told, so the sold-out marks can only
        // come from what it fetches after the sleep.
        game.ChangeUnnoticed(static player => player.Shop.Deals.ForEach(static deal => deal.remainingQuantity = 0));

        game.Sleep(TimeSpan.FromMinutes(10));
        game.RunUntil(() => Shop.DailyDeals != old);

        Assert.All(Shelves.CardsContainer.Object.Children, static slot => Assert.True(slot.Get<ShopScreenCardSlot>()!.PurchasedObject.IsActive));
    }

    [Fact]
    public void The_plus_leads_to_the_gold_from_the_hub_and_inside_the_shop()
    {
        using var game = RunningGame.InMenu();
        // The first round starts in the hub. It ends inside the shop at the daily deals, which is
        // where the second round starts, so one loop covers both ways to the gold.
        for (var time = 0; time < 2; time++)
        {
            game.Click("goldAddButton");
            game.Run(1.5);
            Assert.Equal((false, true), (IsInSight(Shelves.CardsContainer.Object), IsInSight(Shelves.CoinsContainer.Object)));

            ShopEntrance.Open(EShopSection.DeduzoziRection);
            game.Run(1);
            Assert.True(IsInSight(Shelves.CardsContainer.Object));
        }
    }

    [Fact]
    public void Each_chest_stands_on_the_panel_of_its_rarity()
    {
        using var game = RunningGame.InMenu();
        game.EnterShop();

        Assert.Equal(
            ["panel-Common", "panel-Rare", "panel-Epic"],
            Shelves.ChestsContainer.Object.Children.Select(static slot => slot.Get<ShopScreenChestSlot>()!.SupportImage.Sprite));
    }

    [Fact]
    public void A_filter_shows_one_heros_skins_until_the_last_of_them_is_owned()
    {
        using var game = RunningGame.InMenu();
        game.EnterShop();
        var shelf = Shelves.SkinSection;
        var all = Names();

        game.Open(shelf.SkinFilterContainer.Object, 1);
        var one = Names();
        // The filter has to leave at least one skin and hide at least one, or the comparisons
        // below would prove nothing.
        Assert.InRange(one.Count, 1, all.Count - 1);

        // The hero of the first skin on sale has to be the one that the filter at place 1 shows.
        // Otherwise the names left over would not be all without one.
        var skins = Shop.GetBundleByType(ShopBundleType.SKIN)!.SelectMany(ShopScreenSkinSlotVisualData.Of).ToList();
        game.Give(player => player.Skins.AddRange(skins.Where(skin => skin.Hero == skins[0].Hero).Select(static skin => skin.Skin.SkinJavaId)));
        // With none of that hero's skins left to buy, the filter falls back to all heroes, and the
        // rest of the shelf appears.
        Assert.Equal(all.Except(one), Names());
        Assert.True(shelf.SkinAllFilter.ToggledOn);

        // Union keeps the skins that are already owned from being stored twice.
        game.Give(player => player.Skins = [.. player.Skins.Union(skins.Select(static skin => skin.Skin.SkinJavaId))]);
        Assert.Equal(game.Platform.Texts["Screens/ShopScreen/txtAllSkinsOwned"], shelf.Words());

        // Slots that the filter hides can remain children of the container, so only the active
        // ones count.
        List<string> Names() =>
            [.. shelf.SkinsContainer.Object.Children.Where(static slot => slot.IsActive).Select(static slot => slot.Get<ShopScreenSkinSlot>()!.SkinNameTxt.Term)];
    }

    [Fact]
    public void After_a_change_of_language_it_reads_as_if_it_had_been_opened_in_that()
    {
        using var services = WithOffers(day: 9);
        var game = services.AddPlayerInMenu();
        game.EnterShop();

        game.Platform.Texts.Language = "de";
        game.Run();
        // Has to be read before the shop is left, since entering it again would give the texts
        // another chance to be set in the new language.
        var changed = AllWords();
        game.Click("Screens/NavigationAuxiliary/battle");
        game.EnterShop();

        // Without a word known to be German, two readings in the old language would be equal too.
        Assert.Contains("Tagesangebote", changed);
        Assert.Equal(AllWords(), changed);

        static string AllWords()
        {
            List<Text> texts = [];
            Shelves.Object.GetAll(texts, includeInactive: true);
            // Digits are dropped because countdowns run on between the two readings: "5h 12m" and
            // "5h 11m" both become "h m". Inactive texts are included, so hidden ones have to be
            // translated as well.
            return string.Concat(string.Join('|', texts.Select(static text => text.Value)).Where(static letter => !char.IsDigit(letter)));
        }
    }

    [Fact]
    public void Everything_can_be_bought_with_the_keyboard_alone()
    {
        using var services = WithOffers(settings: """{"newUser": {"shards": 1000}}""");
        var game = services.AddPlayerInMenu();
        game.Settle();
        game.Run(1);
        Press(static focused => focused.Name == "closeButton");
        Press(focused => focused == Navigation.Toggles[^1].Object);

        Buy(static focused => focused.Name == "purchaseButton");
        game.TakeLoot();
        Buy(static focused => focused == Shelves.CardsContainer.Object.Children[1]);
        // The bought card is closed with Escape, whereas the chests and the gold have loot to
        // take.
        game.Type(Key.Escape);
        game.Settle();
        Buy(static focused => focused.Parent == Shelves.ChestsContainer.Object);
        game.TakeLoot();
        Buy(static focused => focused.Parent == Shelves.CoinsContainer.Object);
        game.TakeLoot();
        Press(static focused => focused.Name == "toggle");
        Buy(static focused => focused.Parent == Shelves.SkinSection.SkinsContainer.Object);

        // Five purchases match the five calls of Buy, so no Enter has bought anything twice or
        // nothing at all.
        Assert.Equal((5, 3, false), (game.Purchases(), game.Stored.Skins.Count, HasPrompt));
        game.AssertInStep();

        void Press(Func<SceneObject, bool> isGoal)
        {
            // Tab is pressed before the focus is first compared, so a goal that already has the
            // focus is reached only after a full round. The 60th Tab fails the test, which keeps
            // an unreachable goal from looping forever.
            var tabs = 0;
            do
            {
                game.Type(Key.Tab);
                game.Run(0.2);
                Assert.True(++tabs < 60, "The focus never gets there.");
            }
            while (game.Platform.Interface.Focus.Selected is not { } focused || !isGoal(focused));

            game.Type(Key.Enter);
            game.Settle();
        }

        // A prompt has the focus on its main answer; an offer asks without one.
        void Buy(Func<SceneObject, bool> isSlot)
        {
            Press(isSlot);
            if (!Screens.IsViewLoaded(EScreen.PopupPrompt))
            {
                game.Type(Key.Enter);
                game.Settle();
            }

            // The focus begins on the refusal, so one more Enter would cancel. The purchase needs
            // a deliberate move to the other button.
            Assert.Equal("dualCancelButton", game.Platform.Interface.Focus.Selected?.Name);
            Press(static focused => focused.Name == "dualConfirmButton");
        }
    }

    [Fact]
    public void A_chest_that_is_not_for_sale_shows_its_contents_and_no_price()
    {
        using var game = RunningGame.InMenu();

        // The visual data is made directly from the subtype, with no bundle behind it and
        // therefore no price to show.
        var clanChest = ChestPreviewVisualData.ExtractVisualData(ChestSubtype.CLAN, 1);
        Screens.ShowView(EScreen.ShopDuzevaBoxDetailsPrompt, EViewLayer.Prompt, new ShopDuzevaBoxDetailsPromptControllerInfo(clanChest));
        game.Settle();

        Assert.Equal((true, false), (game.Shows("150-300"), game.Shows("Buy")));
    }
}
