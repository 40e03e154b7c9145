/*
 * Opens the detail prompts for cards, abilities and heroes one after another and proofreads each
 * in every language. The tests choose the subjects from the game's own tables and pass them to
 * Proofread, which shows the screen, switches languages, checks the layout and closes it again.
 * Cards bring a further check of their stat rows and images, run once per language. One game
 * serves all subjects of a test, so each screen must be closed before the next opens.
 */
using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.DeckBuilding.CardDetails;
using Fennow.Game.Tests.UI.Framework;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using static Fennow.Game.Tests.Meta.Collection.DeckBuilding.DeckDriver;
using static Fennow.Game.Tests.Meta.PlayerModules;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Collection.DeckBuilding;

public sealed class DetailsTextTests
{
    [ParallelTheory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_card_fits_in_every_language_with_no_empty_or_doubled_row(bool isAtLastLevel)
    {
        using var game = RunningGame.InMenu();
        var cards = Cards.Cards.Values.OfType<CardDefinition>().ToList();
        // Replaces the collection with one entry per card. With 9999 copies, the level alone
        // separates the two cases: the first, where upgrades show, and the last.
        game.Give(player => player.Cards = cards.ConvertAll(card => new UserCardDto
        {
            cardId = card.CardId.Number(),
            currentLevel = isAtLastLevel ? GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity) : 1,
            count = 9999,
        }));

        // Makes sure that the loop covers as many cards as there are spell ids, so it cannot pass
        // by checking too few.
        Assert.Equal(IdMappingTables.Spells.Count, cards.Count);
        foreach (var card in cards)
        {
            // Minions have a prompt of their own. The cast gives both branches a common tuple
            // type.
            var (screen, info) = card.SpellDefinition.SpellType == ESpellType.Minion
                ? (EScreen.DeckBuildingHirelingDetailsPrompt, (IScreenControllerInfo)new DeckBuildingHirelingDetailsPromptControllerInfo(card))
                : (EScreen.DeckBuildingSpellDetailsPrompt, new DeckBuildingSpellDetailsPromptControllerInfo(card));
            Proofread(game, screen, info, view =>
            {
                var rows = Shown<SpellStatSlot>(view);
                Assert.Distinct(rows.Select(row => row.StatNameTxt.Value));
                // A value or an upgrade of zero tells the player nothing, so such a row has to be
                // left out.
                Assert.DoesNotContain(rows, row => row.NumberTxt.Value is "0" or "0%" || row.UpgradeNumberTxt.Value is "+0" or "+0%");
                // Each image needs a sprite, except "clockCycleImage", which may go without one.
                Assert.All(Shown<TextureItem>(view).Where(item => item.Object.Name != "clockCycleImage"), item => Assert.NotEmpty(item.Get<Image>()!.Sprite));
            });
        }
    }

    [Fact]
    public void Every_ability_and_hero_fits_in_every_language()
    {
        using var game = RunningGame.InMenu();
        foreach (var hero in Heroes.Heroes.Values.Where(hero => hero.IsEnabled).Select(hero => hero.HeroDefinition))
        {
            Proofread(game, EScreen.DeckBuildingHeroLorePrompt, new DeckBuildingHeroLorePromptControllerInfo(hero.HeroId, 1));
            foreach (var entry in GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(hero.EntityDefinitionId))
            {
                Proofread(game, EScreen.DeckBuildingAbilityDetailsPrompt, new DeckBuildingAbilityDetailsPromptControllerInfo(entry.Ability));
            }

            game.GiveHero(hero.HeroId);
            // This screen gets no info object and goes by the current hero, so the hero is given
            // to the player and chosen first.
            Presets.CurrentHero = Heroes.Heroes[hero.HeroId];
            Proofread(game, EScreen.DeckBuildingAbilitiesScreen, info: null);
        }
    }

    /// <summary>
    /// Skips intro and outro to keep the many openings short. The language stays at the last one
    /// afterwards, which does not disturb the next call, since it sets each language itself.
    /// </summary>
    private static void Proofread(RunningGame game, EScreen screen, IScreenControllerInfo? info, Action<ScreenView>? check = null)
    {
        Screens.ShowView(screen, EViewLayer.Prompt, info, parameters: new ShowViewParameters(SkipIntro: true));
        game.RunUntil(() => Screens.IsViewRevealed(screen));
        var view = View<ScreenView>(screen);
        foreach (var language in Texts.Languages)
        {
            game.Platform.Texts.Language = language;
            // Lets one frame pass, so that the texts and layout follow the new language before
            // they are measured.
            game.Run();
            Readability.Check(view.Object);
            var panel = ((RectTransform)view.Object.Find("panel")!.Transform).Bounds;
            // Tests the height only: a long text may stretch the panel, but not beyond the lower
            // or upper edge of the screen. The view must have a child named "panel".
            Assert.True(panel.Min.Y >= 0 && panel.Max.Y <= game.Platform.Screen.Size.Y, $"Too high: {view.Words()}");
            check?.Invoke(view);
        }

        Screens.CloseView(screen, new CloseViewParameters(SkipOutro: true));
    }
}
