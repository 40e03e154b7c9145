/*
 * Plays whole visits to deck building, from opening it to leaving it for the hub, the shop or a
 * match. The tests check that early presses count, that changes reach the hub and survive a
 * restart, that the next match deals from the new deck, and that no route leaves screens behind.
 * Each test owns its game and disposes of it at the end. A DeckDriver takes most steps, and
 * MatchDriver takes over once a battle starts.
 */
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content.Textures;
using Fennow.Game.Match.Flow.Deck;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.DeckBuilding.Abilities;
using Fennow.Game.Meta.Collection.DeckBuilding.Skins;
using Fennow.Game.Presentation.HeroStage;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Json;
using static Fennow.Game.Tests.Meta.Collection.DeckBuilding.DeckDriver;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;
using static Fennow.Game.UI.Framework.Screens.EScreen;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

public sealed class DeckBuildingStoryTests
{
    [ParallelTheory]
    [InlineData(2, DeckBuildingHirelingScreen)]
    [InlineData(3, DeckBuildingSpellsScreen)]
    public void A_tab_that_is_pressed_while_the_deck_opens_shows_as_soon_as_it_is_there(int tab, EScreen screen)
    {
        using var game = RunningGame.InMenu();
        game.Tap(Navigation.Toggles[(int)NavigationAuxiliaryController.EMenu.Deck]);
        // Waits only until the tab bar exists, not until the deck has opened, so that the next
        // click falls into the opening.
        game.RunUntil(static () => Screens.GetView<ScreenView>(DeckBuildingNavigationAuxiliary) is not null);

        game.ClickAt(Tabs.Toggles[tab].Area.Bounds.Center);
        game.RunUntil(() => Screens.IsViewRevealed(screen));
        game.Settle();

        // The hero screen is what the deck opens with, so it must not remain beside or instead of
        // the chosen tab.
        Assert.False(Screens.IsViewRevealed(DeckBuildingHeroScreen));
    }

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_that_is_changed_shows_in_the_hub_outlives_a_restart_and_leaves_the_other_presets_alone(bool usesKeyboard)
    {
        using var game = RunningGame.InMenu();
        // Gives enough to pay for the ability and the skin, and one copy of each card that is
        // swapped in.
        game.Give(player =>
        {
            (player.Orbs, player.Shards) = (50, 5000);
            player.AddCard(Snowstorm.Number(), 1);
            player.AddCard(RukGolem.Number(), 1);
        });
        game.GiveHero(Vorira);
        // Taken before the first change, as the yardstick for the presets that must stay as they
        // are.
        var otherPresets = OtherPresets();
        var player = new DeckDriver(game, usesKeyboard);

        player.OpenTab("Spells");
        player.Swap(FireBall, by: Snowstorm);
        player.OpenTab("Hirelings");
        player.Swap(Presets.CurrentHirelings[1].CardId, by: RukGolem);
        player.OpenTab("Hero");
        player.Press("Vorira");
        player.Press("equipButton");

        player.Press("abilitiesButton");
        // The name on the last tile is kept, because it is used to find the tile twice and to
        // check the hub afterwards.
        var ability = Shown<DeckBuildingAbilitySelection>(View<ScreenView>(DeckBuildingAbilitiesScreen))[^1].InfoButton.NameTxt.Value;
        player.Press(ability);
        player.Press("unlockButton");
        player.Press("dualConfirmButton");
        Assert.False(Screens.IsViewLoaded(DeckBuildingAbilityDetailsPrompt));
        // Unlocking closes the details prompt, so the ability has to be opened again before it can
        // be equipped.
        player.Press(ability);
        player.Press("equipButton");
        player.Back();

        player.Press("skinButton");
        player.Press(View<DeckBuildingHeroSkinsPromptView>(DeckBuildingHeroSkinsPrompt).NightSkinContainer[1].Get<Button>()!);
        player.Press("purchaseButton");
        player.Press("dualConfirmButton");
        player.Press("equipButton");
        player.Back();
        Assert.True(game.Shows("Night"));

        player.Press("Battle");
        AssertChanged();
        // The same checks run on both sides of the restart: first on what the running game shows,
        // then on what it loads again.
        game.Restart();
        game.Settle();
        AssertChanged();

        // Leaves out the first preset, the one being changed. Comparing JSON text covers whatever
        // fields a preset writes, without naming them.
        string OtherPresets() => JSonConverter.ToJSon(game.Stored.Presets.Skip(1).ToArray());

        void AssertChanged()
        {
            var hub = MainHub.Deck;
            // FireBall and the replaced hireling both stood at index 1, so the new cards must show
            // in the second spell slot and in Hireling2.
            Assert.Equal(
                ("spells/Snowstorm", "hirelings/RukGolem", "Vorira", Presets.CurrentPassiveAbility().MainTexture.Name),
                (SpriteOf(hub.DeckPreviewSlots[1].CardImage), SpriteOf(hub.Hireling2.CardImage), hub.HeroNameTxt.Value, SpriteOf(hub.PassiveAbility.AbilityIcon)));
            Assert.Equal(ability, game.Platform.Texts[Presets.CurrentPassiveAbility().AbilityName]);
            Assert.Equal(new SkinId("voriralava"), Presets.CurrentHero.HeroDefinition.CurrentEquippedNightSkin);
            // Exactly one child may hold a figure, so the model of the former hero must be gone.
            Assert.Single(game.Platform.Scenes.FindAll<MainMenuHero3DStage>()[0].ModelAnchor.Children, child => child.GetInChildren<Figure>() is not null);
            // Only asks that something was paid, so the test does not depend on the prices.
            Assert.True(game.Stored is { Orbs: < 50, Shards: < 5000 });
            Assert.Equal(otherPresets, OtherPresets());
            game.AssertInStep();
        }

        // An item that is not active is brought up by opening the deck preview first. The tuple is
        // evaluated from left to right, so the spell slot is the first to ask for it.
        string SpriteOf(TextureItem? item)
        {
            if (item?.Object.IsActive == false)
            {
                player.Press("deckPreviewToggle");
            }

            return item!.Get<Image>()!.Sprite;
        }
    }

    [Fact]
    public void The_next_match_starts_with_the_changed_deck()
    {
        using var game = RunningGame.InMenu();
        var before = Presets.CurrentDeck.CardIds.ToArray();
        var newCards = Cards.SpellCardsIds.Except(before).Take(5).ToArray();
        // One copy each makes the cards owned, so that they can be equipped.
        game.Give(player => Array.ForEach(newCards, card => player.AddCard(card.Number(), 1)));
        var player = new DeckDriver(game);

        // Only three of the old cards stay, so that no hand of four could come from the old deck.
        player.OpenTab("Spells");
        // Zip ends with the shorter list, so just the first five cards of the old deck are
        // replaced, one by one.
        foreach (var (old, by) in before.Zip(newCards))
        {
            player.Swap(old, by);
        }

        player.Press("Battle");
        var match = new MatchDriver(game);
        match.ClickBattle();
        match.RunUntilMayAct();

        // As a set, a card dealt twice would bring the count below four.
        var hand = match.Module<IInGameDeckModule>().ActiveCards.Select(card => card.spellId.Card()).ToHashSet();
        Assert.Equal(4, hand.Count);
        // The hand must lie within the five new cards and the old ones from index 5 on. With three
        // of those, at least one of the four cards in hand is new.
        Assert.Subset(newCards.Concat(before[5..]).ToHashSet(), hand);
    }

    [Fact]
    public void No_order_of_tabs_skins_and_ways_out_leaves_a_screen_behind_or_a_tab_dead()
    {
        using var game = RunningGame.InMenu();
        // Without gold the upgrade cannot be paid, which LackGold needs for its way to the shop.
        game.Give(player => player.Gold = 0);
        var player = new DeckDriver(game);
        (string Name, EScreen Screen)[] tabs = [("Hero", DeckBuildingHeroScreen), ("Hirelings", DeckBuildingHirelingScreen), ("Spells", DeckBuildingSpellsScreen)];
        // The three tab screens and their bar stay loaded together as long as the player is in the
        // deck, though just one tab is revealed.
        EScreen[] inDeck = [.. tabs.Select(tab => tab.Screen), DeckBuildingNavigationAuxiliary];
        (Action Take, EScreen Goal)[] waysOut =
        [
            (() => player.Press("Battle"), MainHubScreen),
            (() => player.Press("Shop"), ShopScreen),
            (() => player.Press("goldAddButton"), ShopScreen),
            (LackGold, ShopScreen),
            (VisitSkins, DeckBuildingHeroScreen),
        ];

        // Pairs each of the five ways with each of the three tabs, which makes 15 rounds in a
        // single game, so anything left behind by one round would show in the next.
        foreach (var (way, from) in waysOut.SelectMany(way => tabs.Select(tab => (way, tab))))
        {
            // Goes through all tabs and then back to the one to leave from: for Hirelings that is
            // Hero, Hirelings, Spells, Hirelings.
            foreach (var tab in tabs.Append(from))
            {
                player.OpenTab(tab.Name);
                AssertScreens(tab.Screen, [DeckBuildingNavigationAuxiliary], inDeck);
            }

            way.Take();
            // Only the visit to the skins ends inside the deck. The other ways must unload the
            // deck's screens and its bar, leaving just the goal beside the two common bars.
            var isInDeck = way.Goal == DeckBuildingHeroScreen;
            AssertScreens(way.Goal, isInDeck ? [DeckBuildingNavigationAuxiliary] : [], isInDeck ? inDeck : [way.Goal]);
        }

        Assert.DoesNotContain(game.Log, entry => entry.Message.Contains("DeckBuilding", StringComparison.Ordinal));

        void LackGold()
        {
            player.OpenTab("Spells");
            player.Press(SunBolt);
            player.Press("upgradeButton");
            Assert.True(game.Shows("Not enough gold"));
            player.Press("dualConfirmButton");
        }

        void VisitSkins()
        {
            player.OpenTab("Hero");
            player.Press("skinButton");
            // While the skins are open, nothing else is loaded, not even the bars, so closing the
            // prompt has to bring all of it back.
            Assert.Equal([DeckBuildingHeroSkinsPrompt], Enum.GetValues<EScreen>().Where(Screens.IsViewLoaded));
            player.Press("closeButton");
        }

        // Enum.GetValues returns the screens in order of value, so the expected ones are sorted to
        // match. Revealed and loaded are checked apart, because a hidden tab is still loaded.
        static void AssertScreens(EScreen shown, EScreen[] furtherBars, EScreen[] loaded)
        {
            EScreen[] bars = [NavigationAuxiliary, PlayerInfoAuxiliary];
            Assert.Equal(bars.Concat(furtherBars).Append(shown).Order(), Enum.GetValues<EScreen>().Where(Screens.IsViewRevealed));
            Assert.Equal(bars.Concat(loaded).Order(), Enum.GetValues<EScreen>().Where(Screens.IsViewLoaded));
        }
    }
}
