/*
 * Supplies samples of the deck building tabs, screens and prompts. OpenTab opens the hero screen
 * and moves to a tab; OpenFullTab first gives the player every card and some gold, and Over lays a
 * prompt on such a full tab. The simplified prompts and the skins prompt are shown without a tab.
 * Whatever changes the game's modules runs before the screen opens, and whatever changes a view
 * runs after it.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.DeckBuilding.Navigation;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using static Fennow.Game.Meta.Collection.DeckBuilding.Navigation.DeckBuildingNavigationAuxiliaryView;
using static Fennow.Game.UI.Framework.Screens.EScreen;

namespace Fennow.Game.Samples;

/// <summary>The tabs and prompts of deck building, for a new player; "full" is one who has everything, "simple" a form that only tells.</summary>
internal sealed class DeckBuildingSamples : ISampleList
{
    /// <summary>
    /// The lambdas delay every lookup of cards, heroes and abilities until a sample is shown, so
    /// building this list needs no loaded modules.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        new ManagedSample(DeckBuildingNavigationAuxiliary, ChoosePreset),
        new ManagedSample(DeckBuildingHirelingScreen, () => OpenTab(HirelingTab)),
        new ManagedSample(DeckBuildingSpellsScreen, () => OpenTab(SpellTab)),
        new ManagedSample(DeckBuildingHirelingScreen, () => OpenFullTab(HirelingTab), "full"),
        new ManagedSample(DeckBuildingSpellsScreen, () => OpenFullTab(SpellTab), "full"),
        Over(SpellTab, DeckBuildingSpellDetailsPrompt, () => new DeckBuildingSpellDetailsPromptControllerInfo(Card("FireBall"))),
        Over(HirelingTab, DeckBuildingHirelingDetailsPrompt, () => new DeckBuildingHirelingDetailsPromptControllerInfo(Card("SniperSkunk"))),
        Over(SpellTab, DeckBuildingSpellSwapPrompt, () => new DeckBuildingSpellSwapPromptControllerInfo(Card("Snowstorm"))),
        Over(HirelingTab, DeckBuildingHirelingSwapPrompt, () => new DeckBuildingHirelingSwapPromptControllerInfo(Card("Nymph"))),
        Over(HeroTab, DeckBuildingHeroLorePrompt, () => Lore(isSimplified: false)),
        Over(HeroTab, DeckBuildingAbilityDetailsPrompt, () => new DeckBuildingAbilityDetailsPromptControllerInfo(Ability())),
        Over(HeroTab, DeckBuildingAbilitiesScreen, () => null),
        new ManagedSample(DeckBuildingAbilitiesScreen, ShowLearnedAbilities, "full"),
        ManagedSample.By(DeckBuildingHeroSkinsPrompt, () => Screens.ShowView(DeckBuildingHeroSkinsPrompt, EViewLayer.Main)),
        Simple(DeckBuildingSpellDetailsPrompt,
            () => new DeckBuildingSpellDetailsPromptControllerInfo(Card("FrostBitterSBreath"), DisplaySimplifiedInformation: true)),
        Simple(DeckBuildingHirelingDetailsPrompt,
            () => new DeckBuildingHirelingDetailsPromptControllerInfo(Card("SolsticeSnowman"), DisplaySimplifiedInformation: true)),
        Simple(DeckBuildingHeroLorePrompt, () => Lore(isSimplified: true)),
        Simple(DeckBuildingAbilityDetailsPrompt,
            () => new DeckBuildingAbilityDetailsPromptControllerInfo(Ability(), DisplaySimplifiedInformation: true)),
    ];

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static IEnumerable<CardDefinition> Cards => GameEngine.Module<ICardModule>().Cards.Values.OfType<CardDefinition>();

    /// <summary>
    /// Null as long as the navigation view does not exist, in which case choosing a tab or a preset
    /// does nothing.
    /// </summary>
    private static DeckBuildingNavigationAuxiliaryView? Tabs => Screens.GetView<DeckBuildingNavigationAuxiliaryView>(DeckBuildingNavigationAuxiliary);

    /// <summary>
    /// Throws if no card has this id, so a card that is renamed in the definitions has to be
    /// renamed in the list above too.
    /// </summary>
    private static CardDefinition Card(string name) => Cards.First(card => card.DebugCardId == name);

    /// <summary>
    /// The last but one ability of the equipped hero, who therefore needs at least two.
    /// </summary>
    private static AbilityDefinition Ability() =>
        GameEngine.Module<IDatabasesModule>().Abilities.GetAbilitiesforHero(GameEngine.Module<IHeroModule>().EquippedHero.HeroDefinition.EntityDefinitionId)[^2].Ability;

    private static DeckBuildingHeroLorePromptControllerInfo Lore(bool isSimplified) => new(GameEngine.Module<IHeroModule>().Heroes.Keys.Last(), 0, isSimplified);

    private static ManagedSample Simple(EScreen prompt, Func<IScreenControllerInfo> info) => ManagedSample.With(prompt, info, "simple");

    private static ManagedSample Over(int tab, EScreen prompt, Func<IScreenControllerInfo?> info)
    {
        return new ManagedSample(prompt, Open);

        IEnumerator Open()
        {
            // The cards are handed out before info runs, so the prompt is made for a card that the
            // player owns.
            yield return OpenFullTab(tab);
            Screens.ShowView(prompt, EViewLayer.Prompt, info());
        }
    }

    private static IEnumerator ChoosePreset()
    {
        yield return OpenTab(HeroTab);
        Tabs?.PresetSelector.PanelToggle.SetToggleValue(true);
    }

    /// <summary>Only the game is told of the cards, not the services.</summary>
    private static IEnumerator OpenFullTab(int tab)
    {
        var inventory = GameEngine.Module<IInventoryModule>();
        // The position of a card varies its state so that several cases appear side by side.
        // Levels run 3, 4, 1, 2 and repeat; counts begin 12, 3, 10, 1, 8 and stay below 16.
        foreach (var (index, card) in Cards.Index())
        {
            // The card has to be added before GetCard can return it. Its count of 0 is only a
            // start and is overwritten at once.
            inventory.AddCardOwned(card.CardId.Number(), count: 0);
            var owned = inventory.GetCard(card.CardId.Number())!;
            (owned.currentLevel, owned.count) = (1 + ((index + 2) % 4), (12 + (index * 7)) % 16);
            // Follows the new level and count, so that the card module updates from the final
            // values.
            GameEngine.Module<ICardModule>().UpdateCard(card);
        }

        // Set before the tab opens. The gold display may then still be rolling towards it, so the
        // roll is ended below and the sample shows the full amount.
        inventory.SoftCurrency = 12480;
        yield return OpenTab(tab);
        Screens.GetView<PlayerInfoAuxiliaryView>(PlayerInfoAuxiliary)?.GoldAnimator.EndRoll();
    }

    /// <summary>The last two are dear: their price is the longest.</summary>
    private static IEnumerator ShowLearnedAbilities()
    {
        var hero = GameEngine.Module<IHeroModule>().EquippedHero.HeroDefinition.HeroId;
        // Numbers 1 to 10 count as learned; the orbs are then set to exactly 390 instead of being
        // added to what the player had. Both precede the screen, which opens with them.
        GameEngine.Module<IAbilityModule>().UpdateAbilitiesForHero(hero, [.. Enumerable.Range(1, 10)]);
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(390, replaceValue: true);
        yield return OpenTab(HeroTab);
        Screens.ShowView(DeckBuildingAbilitiesScreen, EViewLayer.Prompt);
    }

    private static IEnumerator OpenTab(int tab)
    {
        ManagedScreenSamples.Show(DeckBuildingHeroScreen);
        // The navigation view is looked up only after the hero screen has come to rest. The second
        // wait lets the change of tab finish, so callers can put a prompt on top or reach into the
        // views.
        yield return ManagedScreenSamples.UntilAtRest(DeckBuildingHeroScreen);
        Tabs?.SetSelectedTab(tab);
        yield return ManagedScreenSamples.UntilAtRest(DeckBuildingHeroScreen);
    }
}
