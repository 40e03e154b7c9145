/*
 * Fills the loadout part of a profile from a preset and opens a detail prompt for whatever is
 * tapped. Show resolves the backend's ids into the game's definitions, draws the hero, hirelings,
 * spells and abilities, then adds click handlers that keep the resolved values. Call it once for
 * each screen: a second call would add a second set of handlers, and one tap would open two
 * prompts. The private helpers each turn one kind of id into its definition.
 */
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.DeckBuilding;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Widgets;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Profile;

/// <summary>Shows what another player takes into battle, at their levels, and leads to the details of each part.</summary>
internal static class ProfileLoadout
{
    private static IDatabasesModule Databases => GameEngine.Module<IDatabasesModule>();

    public static void Show(PlayerProfilePromptView screen, PresetDto preset, int level, Action<EScreen, IScreenControllerInfo> open)
    {
        var hero = BackendNumbers.Hero(preset.heroId);
        // Two separate fields become one array, so that a slot number, 0 or 1, finds its hireling
        // both here and in the click handler.
        UserCardDto[] hirelings = [preset.hireling1!, preset.hireling2!];
        // Made a list because it is walked twice and later indexed by the tapped slot.
        var abilities = preset.selectedSkills.Select(skill => AbilityOf(preset, skill)).ToList();

        screen.HeroPortrait.UpdateTexture(GameEngine.Module<IHeroModule>().Heroes[hero].HeroDefinition.PortraitHighRes);
        ShowCards(screen.HirelingsVisual, hirelings);
        ShowCards(screen.SpellsVisual, preset.cards);
        // Zip stops at the shorter side, so surplus slots keep what they showed.
        foreach (var (slot, ability) in screen.AbilitiesVisual.Zip(abilities))
        {
            slot.Show(ability);
        }

        // Abilities first, then hirelings, to match the order of the pictures: with three
        // abilities, the first hireling's name is the fourth.
        screen.Names.Show<Text, string>(
            [.. abilities.Select(static ability => ability.AbilityName), .. hirelings.Select(static owned => CardOf(owned).CardName)],
            static (text, name) => text.Term = name);

        screen.HeroClicked += () => open(
            EScreen.DeckBuildingHeroLorePrompt, new DeckBuildingHeroLorePromptControllerInfo(hero, level, DisplaySimplifiedInformation: true));
        // The slot indexes the same list that filled the widgets, so the numbers wired to the
        // buttons must follow the order of the pictures.
        screen.AbilityClicked += slot => open(
            EScreen.DeckBuildingAbilityDetailsPrompt,
            new DeckBuildingAbilityDetailsPromptControllerInfo(abilities[slot], DisplaySimplifiedInformation: true));
        screen.HirelingClicked += slot => open(
            EScreen.DeckBuildingHirelingDetailsPrompt,
            new DeckBuildingHirelingDetailsPromptControllerInfo(CardOf(hirelings[slot]), SpellOf(hirelings[slot]), DisplaySimplifiedInformation: true));
        screen.SpellClicked += slot => open(
            EScreen.DeckBuildingSpellDetailsPrompt,
            new DeckBuildingSpellDetailsPromptControllerInfo(CardOf(preset.cards[slot]), SpellOf(preset.cards[slot]), DisplaySimplifiedInformation: true));
    }

    private static void ShowCards(List<CardWidget> slots, UserCardDto[] cards)
    {
        foreach (var (slot, owned) in slots.Zip(cards))
        {
            var card = CardOf(owned);
            // Starts from the card's general look and replaces what depends on its owner: the
            // other player's level, and whether it is the highest for the card's rarity.
            slot.Show(CardVisualData.Of(card) with
            {
                Level = owned.currentLevel,
                HasReachMaxLevel = owned.currentLevel >= GameEngine.Module<IGameBalancingModule>().GetMaxLevelForRarity(card.Rarity),
                IsLevelingUp = false,
            });
        }
    }

    private static CardDefinition CardOf(UserCardDto owned) => GameEngine.Module<ICardModule>()[BackendNumbers.Card(owned.cardId)];

    /// <summary>
    /// A spell has its own id for each card and level, so the owner's level decides which numbers
    /// the details show.
    /// </summary>
    private static SpellDefinition SpellOf(UserCardDto owned) => Databases.Spells[IdMapping.GetSpellId((int)owned.cardId, owned.currentLevel)];

    /// <summary>
    /// Two steps: the hero's id is mapped to its entity definition first, and the chosen skill is
    /// then looked up within that.
    /// </summary>
    private static AbilityDefinition AbilityOf(PresetDto preset, int skill) =>
        Databases.Abilities[IdMapping.GetHeroAbility(IdMapping.EnityDefinitionIdByHeroId((int)preset.heroId), skill)].Ability;
}
