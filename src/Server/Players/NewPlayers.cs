/*
 * Builds the state of a fresh player from the settings and the catalogue, and hands over heroes
 * later on. Create fills in the player, then the starting hero, cards, presets, chest slots and
 * quests, in that order, and returns the result. Own is shared with the settling of matches, which
 * calls it when a campaign stage brings a hero.
 */
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Chests;
using Fennow.Server.Quests;
using Fennow.Server.Settings;

namespace Fennow.Server.Players;

/// <summary>Makes players with what everybody begins with.</summary>
public sealed class NewPlayers(GameRules rules, ServerClock clock, ChestSlots slots, QuestTracker quests)
{
    /// <summary>The step of players who are through the tutorial.</summary>
    public const int TutorialCompleted = 20;

    private const int PresetCount = 3;

    public Player Create(int id)
    {
        var start = rules.Settings.newUser;
        // The starting hero must stand in the catalogue: without him Own fails on the null.
        var hero = rules.Catalogue.Hero(start.hero)!;
        var player = new Player
        {
            Id = id,
            Name = GivenName.Of(id),
            CreatedAt = clock.Milliseconds,
            Gold = start.gold,
            Shards = start.shards,

            // Who begins behind the tutorial is not asked for a name.
            Onboarding = { Step = start.onboardingStep, ChangeNameCompleted = start.onboardingStep == TutorialCompleted, UpdatedAt = clock.Milliseconds },
            Matches = { CampaignStage = rules.Catalogue.Content.campaignStages[0].stage },
            DailyRewards = { StartDay = clock.Today },
        };

        Own(player, hero);

        // Some heroes' decks hold more than the common collection.
        foreach (var card in rules.Catalogue.Content.startingCollection.Union(hero.deck).Union(hero.hirelings))
        {
            // Union drops duplicates, so a card that is both in the common collection and in the
            // deck is still added once.
            player.AddCard(card, 1);
        }

        for (var index = 0; index < PresetCount; index++)
        {
            player.Presets.Add(FirstPreset(hero, index));
        }

        slots.AddTo(player);
        if (start.onboardingStep == TutorialCompleted)
        {
            // Others get a chest from Onboarding when they reach its step. The setting must name a
            // ChestSubtype, or parsing throws and no player is made.
            slots.Give(player, Enum.Parse<ChestSubtype>(start.firstChest));
        }

        quests.Begin(player);
        return player;
    }

    /// <summary>A hero comes with his own skins and abilities: the client equips them without asking.</summary>
    public static void Own(Player player, CatalogueHero hero)
    {
        // Owning a hero twice changes nothing, so his abilities are not listed again.
        if (player.Heroes.Contains(hero.id))
        {
            return;
        }

        player.Heroes.Add(hero.id);
        // Except leaves out skins the player already has, and adds a single entry when the day and
        // night skins are the same.
        player.Skins.AddRange(new[] { hero.daySkin, hero.nightSkin }.Except(player.Skins));
        player.Abilities.Add(new UserHeroDto { heroId = hero.id, learnedSkills = [hero.activeAbility, hero.passiveAbility] });
    }

    /// <summary>
    /// Presets differ only in index, and just the first, index 0, is selected. The hero needs at
    /// least two hirelings, or the indexing throws.
    /// </summary>
    private static PresetDto FirstPreset(CatalogueHero hero, int index) => new()
    {
        presetIndex = index,
        heroId = hero.id,
        daySkinId = hero.daySkin,
        nightSkinId = hero.nightSkin,
        cards = [.. hero.deck.Select(card => new UserCardDto { cardId = card })],
        hireling1 = new UserCardDto { cardId = hero.hirelings[0] },
        hireling2 = new UserCardDto { cardId = hero.hirelings[1] },
        selectedSkills = [hero.activeAbility, hero.passiveAbility],
        selected = index == 0,
    };
}
