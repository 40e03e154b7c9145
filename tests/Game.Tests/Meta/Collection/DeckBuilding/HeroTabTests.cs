/*
 * Checks the hero tab and what opens from it: the lore, the hero on the stage, the skins and the
 * abilities. Each test has a game of its own, and most set the player's shards or orbs before
 * opening the tab, so that a purchase is just possible or just too dear. The driver then presses
 * through the prompts, and the views, the stage or the recorded requests are compared with what
 * should follow. Failures are staged by changing the proxy's answer or the shop's bundles.
 */
using System.Globalization;
using Fennow.Engine.UI;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.DeckBuilding.Abilities;
using Fennow.Game.Meta.Collection.DeckBuilding.Skins;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Protocol.Backend.Shop;
using static Fennow.Game.Tests.Meta.Collection.DeckBuilding.DeckDriver;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

public sealed class HeroTabTests : IDisposable
{
    private readonly RunningGame game = RunningGame.InMenu();
    private readonly DeckDriver player;

    public HeroTabTests() => player = new DeckDriver(game);

    /// <summary>
    /// Can only be read while the skins prompt is loaded; otherwise View throws.
    /// </summary>
    private static DeckBuildingHeroSkinsPromptView Skins => View<DeckBuildingHeroSkinsPromptView>(EScreen.DeckBuildingHeroSkinsPrompt);

    [Fact]
    public void The_lore_says_how_the_player_stands_to_a_hero_unless_it_is_simplified()
    {
        Assert.EndsWith("Your hero\nEach deck keeps its own hero, skins and abilities.", Lore(new(Rodezuzu, 1)), StringComparison.Ordinal);
        Assert.EndsWith("Heroes are won in the campaign.", Lore(new(Vorira, 1)), StringComparison.Ordinal);
        // For a hero who is not owned, the second argument makes no difference between 0 and 1.
        Assert.Equal(Lore(new(Vorira, 1)), Lore(new(Vorira, 0)));

        game.GiveHero(Vorira);
        // Once the hero is owned, the full text is the simplified one with "Choose" as a further
        // entry.
        Assert.Equal($"{Lore(new(Vorira, 5, DisplaySimplifiedInformation: true))}|Choose", Lore(new(Vorira, 5)));

        // Shows the prompt directly instead of pressing through to it, and takes the words before
        // closing it, so that calls can follow each other within one comparison.
        string Lore(DeckBuildingHeroLorePromptControllerInfo info)
        {
            Screens.ShowView(EScreen.DeckBuildingHeroLorePrompt, EViewLayer.Prompt, info);
            game.Settle();
            var words = View<ScreenView>(EScreen.DeckBuildingHeroLorePrompt).Words();
            player.Back();
            return words;
        }
    }

    [Fact]
    public void The_hero_greets_and_changes_with_the_time_of_day()
    {
        // A plain click, because the driver's Press waits for rest and the greeting has to be
        // caught while it plays.
        game.Click("Deck");
        game.RunUntil(() => game.Platform.Sounds.Sources.Any(source => source.IsPlaying && source.Clip!.File.Contains("Rodezuzu_spawnmenu")));
        var stage = game.Platform.Scenes.FindAll<MainMenuHero3DStage>().Single();

        player.Press("nightDayToggle");
        Assert.True(stage.NightBackground.IsActive && stage.ModelAnchor.IsActive);

        player.OpenTab("Spells");
        // The model belongs to the hero tab, so it must not stay visible behind the spells.
        Assert.False(stage.ModelAnchor.IsActive);
    }

    [Fact]
    public void A_skin_takes_enough_shards_and_a_bundle_that_holds_it()
    {
        game.Give(static stored => stored.Shards = 1);
        player.OpenTab("Hero");
        player.Press("skinButton");
        player.Press(Skins.DaySkinContainer[1].Get<Button>()!);
        player.Press("purchaseButton");
        Assert.True(game.Shows("Not enough shards"));
        player.Press("singleConfirmButton");

        // Empties the skin bundles, so that no offer holds the skin any more. The same skin is
        // then pressed again to show its new state.
        Shop.GetBundleByType(ShopBundleType.SKIN)!.ForEach(bundle => bundle.items = []);
        player.Press(Skins.DaySkinContainer[1].Get<Button>()!);

        Assert.Equal((false, true), (Skins.PurchaseButton.IsActive, Skins.NotOnSaleWrapper.IsActive));
        // Covers both halves: neither the lack of shards nor the missing offer may send a
        // purchase.
        Assert.DoesNotContain(game.Proxy.Requests, request => request.Contains("/purchase", StringComparison.Ordinal));
    }

    [Fact]
    public void The_sixth_ability_raises_the_price_of_the_next_and_a_failure_changes_nothing()
    {
        game.Give(stored => stored.Abilities[0].learnedSkills = [7, 2, 3, 4, 5]);
        // Read with five abilities learned, so this is the price of the sixth. Giving exactly that
        // many orbs lets one unlock succeed and leaves none.
        var price = AbilityUnlock.GetUnlockCost(Rodezuzu).Cost;
        game.Give(stored => stored.Orbs = price);
        player.OpenTab("Hero");
        player.Press("abilitiesButton");
        var screen = View<DeckBuildingAbilitiesScreenView>(EScreen.DeckBuildingAbilitiesScreen);
        var before = screen.Words();
        player.Press(Shown<DeckBuildingAbilitySelection>(screen)[0].InfoButton.NameTxt.Value);

        game.ExpectsErrors = true;
        // A 204 answer has no content, so the unlock fails although the request was answered.
        game.Proxy.Answer("/abilities/learn", 204);
        player.Press("unlockButton");
        player.Press("dualConfirmButton");
        Assert.True(game.Shows("Still locked"));
        game.Click("OK");
        // The whole text of the screen is compared, so orbs, prices and names must all be as
        // before.
        Assert.Equal(before, screen.Words());

        game.Proxy.Mend();
        // The details prompt is still open after the failure, so the second try starts at its
        // button.
        player.Press("unlockButton");
        player.Press("dualConfirmButton");
        var tiles = Shown<DeckBuildingAbilitySelection>(screen);
        Assert.Equal(("x0", false, true), (screen.OrbCountTxt.Value, tiles[0].LockedWrapper.IsActive, tiles[^1].LockedWrapper.IsActive));

        player.Press(tiles[^1].InfoButton.NameTxt.Value);
        var cost = View<DeckBuildingAbilityDetailsPromptView>(EScreen.DeckBuildingAbilityDetailsPrompt).PriceTag.CostTxt;
        // The seventh ability must cost more than the sixth did, and with no orbs left its price
        // shows in red.
        Assert.True(int.Parse(cost.Value, CultureInfo.InvariantCulture) > price);
        Assert.Equal(UIColors.ShopUnaffordableRed, cost.Color);

        player.Press("unlockButton");
        Assert.True(game.Shows("Not enough orbs"));
        game.AssertInStep();
    }

    [Fact]
    public void An_ability_is_learned_where_its_price_stands()
    {
        game.Give(stored => stored.Orbs = AbilityUnlock.GetUnlockCost(Rodezuzu).Cost);
        player.OpenTab("Hero");
        player.Press("abilitiesButton");
        var screen = View<DeckBuildingAbilitiesScreenView>(EScreen.DeckBuildingAbilitiesScreen);
        // Presses the button on the tile itself, so the confirmation must come without the details
        // prompt in between.
        player.Press(Shown<DeckBuildingAbilitySelection>(screen)[0].UnlockButton.Get<Button>()!);
        Assert.False(Screens.IsViewLoaded(EScreen.DeckBuildingAbilityDetailsPrompt));
        player.Press("dualConfirmButton");

        var tiles = Shown<DeckBuildingAbilitySelection>(screen);
        Assert.Equal(("x0", false, false), (screen.OrbCountTxt.Value, tiles[0].LockedWrapper.IsActive, tiles[0].UnlockButton.IsActive));
        // The orbs covered exactly one unlock, so the price on a tile that is still locked turns
        // red.
        Assert.Equal(UIColors.ShopUnaffordableRed, tiles[^1].PriceTag.CostTxt.Color);
        game.AssertInStep();
    }

    public void Dispose() => game.Dispose();
}
