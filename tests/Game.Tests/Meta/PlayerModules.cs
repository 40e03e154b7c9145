/*
 * Gives the tests short names for the modules, cards and heroes they use most, and the comparison
 * that many of them end with. Swap and AssertInStep extend RunningGame: the first changes the deck
 * and lets the save go out, the second compares the game's modules with the state the services
 * have stored. Since saves take time, a test has to let the game run after a change before it
 * calls AssertInStep.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Collection.Cards;
using Fennow.Game.Meta.Collection.Heroes;
using Fennow.Game.Meta.Collection.Loadouts;
using Fennow.Game.Meta.Progression;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Shop;
using Fennow.Game.Tutorial;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Json;

namespace Fennow.Game.Tests.Meta;

/// <summary>The modules of the running game that hold what the player owns, and some things to own.</summary>
internal static class PlayerModules
{
    /// <summary>Rare, and in the first deck.</summary>
    public static readonly SpellGroupId FireBall = BackendNumbers.Card(1);

    /// <summary>Common, and in the first deck.</summary>
    public static readonly SpellGroupId SunBolt = BackendNumbers.Card(2);

    /// <summary>Owned from the start, but in no deck.</summary>
    public static readonly SpellGroupId ChainLightning = BackendNumbers.Card(4);

    /// <summary>Not owned at the start.</summary>
    public static readonly SpellGroupId Snowstorm = BackendNumbers.Card(5);

    /// <summary>
    /// The golem that tests put into a hireling slot. Its number 503 is what they then look for in
    /// the stored presets.
    /// </summary>
    public static readonly SpellGroupId RukGolem = BackendNumbers.Card(503);

    /// <summary>The first hero.</summary>
    public static readonly HeroId Rodezuzu = BackendNumbers.Hero(1);

    /// <summary>
    /// The second hero. Tests that choose her give her to the player first.
    /// </summary>
    public static readonly HeroId Vorira = BackendNumbers.Hero(2);

    /// <summary>
    /// Like the properties below, it asks the engine at each access and keeps nothing, so a test
    /// can go on using it after a restart.
    /// </summary>
    public static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    public static ICardModule Cards => GameEngine.Module<ICardModule>();

    public static IHeroModule Heroes => GameEngine.Module<IHeroModule>();

    public static IAbilityModule Abilities => GameEngine.Module<IAbilityModule>();

    public static IAbilityOrbModule Orbs => GameEngine.Module<IAbilityOrbModule>();

    public static IPresetModule Presets => GameEngine.Module<IPresetModule>();

    public static IProgressionModule Levels => GameEngine.Module<IProgressionModule>();

    public static IChestModule Chests => GameEngine.Module<IChestModule>();

    public static IShopModule Shop => GameEngine.Module<IShopModule>();

    /// <summary>Swaps a card of the current deck and waits for the services to hear of it.</summary>
    public static void Swap(this RunningGame game, SpellGroupId old, SpellGroupId by)
    {
        // The new card comes first here, the reverse of the parameters of Swap. The deck is
        // changed first and then handed to the preset, which is what gets saved.
        GameEngine.Module<IDeckModule>().UpdateCardInDeck(by, old);
        Presets.UpdateDeck();
        game.Run();
    }

    /// <summary>Everything that the game holds of the player is what the services have stored.</summary>
    public static void AssertInStep(this RunningGame game)
    {
        // Read once, so that all comparisons below refer to the same reading.
        var stored = game.Stored;
        Assert.Equal(
            (stored.Gold, stored.Shards, stored.SunGems, stored.MoonGems),
            (Inventory.SoftCurrency, Inventory.HardCurrency, Inventory.SunGems, Inventory.MoonGems));
        Assert.Equal((stored.Level, stored.Experience, stored.Orbs), (Levels.CurrentLevel, Levels.CurrentXP, Orbs.AbilityOrbs));
        // Sorted text makes the comparison independent of the order in which either side lists its
        // cards.
        Assert.Equal(stored.Cards.Select(card => card.ToString()).Order(), Inventory.CardOwned.Select(card => card.ToString()).Order());
        // The level is held a second time in the card's definition, which can lag behind the
        // inventory after an upgrade.
        Assert.All(stored.Cards, card => Assert.Equal(card.currentLevel, Cards[BackendNumbers.Card(card.cardId)].SpellDefinition.Level));
        Assert.Equal(stored.Heroes.Order(), Heroes.Heroes.Keys.Where(Heroes.IsOwned).Select(hero => (long)hero.Number()).Order());
        // Compares how many abilities are learned, not which ones, and does so for the heroes that
        // the stored record lists.
        Assert.All(stored.Abilities, hero => Assert.Equal(hero.learnedSkills.Length, Abilities.AbilityCountForHero(BackendNumbers.Hero(hero.heroId))));

        // Compared as JSON, so that the contents count and not the identity of the objects.
        Assert.Equal(JSonConverter.ToJSon(stored.Shop.Deals), JSonConverter.ToJSon(Shop.DailyDeals));
        Assert.Equal(stored.Onboarding.Step, (int)GameEngine.Module<ITutorialModule>().CurrentMainStep);

        // Fails unless exactly one stored preset is selected.
        var preset = stored.Presets.Single(preset => preset.selected);
        var hero = Presets.CurrentHero.HeroDefinition;
        Assert.Equal((preset.presetIndex, BackendNumbers.Hero(preset.heroId)), (Presets.CurrentPreset, hero.HeroId));
        Assert.Equal(
            (IdMapping.GetSkinIdByBackendSkinId(preset.daySkinId), IdMapping.GetSkinIdByBackendSkinId(preset.nightSkinId)),
            (hero.CurrentEquippedDaySkin, hero.CurrentEquippedNightSkin));
        // The order of the cards counts here, unlike in the collection above.
        Assert.Equal(preset.cards.Select(card => BackendNumbers.Card(card.cardId)), Presets.CurrentDeck.CardIds);
        // An empty slot on the stored side gives null, and the cast brings the game's numbers to
        // the same type.
        Assert.Equal([preset.hireling1?.cardId, preset.hireling2?.cardId], Presets.CurrentHirelings.Select(card => (long?)card.CardId.Number()));
        // The active ability is stored first and the passive one second.
        Assert.Equal(preset.selectedSkills, new[] { Presets.CurrentActiveAbility().Order, Presets.CurrentPassiveAbility().Order });
    }

    /// <summary>With the skins and abilities that it comes with.</summary>
    public static void GiveHero(this RunningGame game, HeroId heroId) => game.Give(player => Server.Players.NewPlayers.Own(
        player, game.Services.Host.Services.Realtime.Context.Rules.Catalogue.Content.heroes.Single(hero => hero.id == heroId.Number())));
}
