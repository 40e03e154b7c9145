/*
 * Checks the settings against each other, against the catalogue and against the limits of the
 * game. GameRules.Load calls Run after reading the files and before it builds the balancing tables
 * and the word filter, so both are made from settings that have passed. Run leaves chests, gifts,
 * offers, rooms, clans and chat to a method each and checks the rest itself. The checks end in
 * Require, which throws a SettingsException; InRange and Unique work out the test and the message
 * for it. Nothing is changed or returned.
 */
using System.Globalization;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Shop;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Match;
using Fennow.Server.Chat;
using Fennow.Server.Clans;
using Fennow.Server.Hosting;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Shop;

namespace Fennow.Server.Settings;

/// <summary>Finds what would fail later, in the middle of somebody's game.</summary>
internal static class SettingsCheck
{
    /// <summary>The game has places for so many cards of the hand, and for so many daily gifts.</summary>
    private const int ShownCards = 4;
    private const int ShownDays = 7;

    /// <summary>
    /// The first entry that fails ends the run, so a file with several mistakes tells them one at a
    /// time, in the order of the checks here.
    /// </summary>
    public static void Run(ServicesSettings settings, Catalogue catalogue)
    {
        var content = catalogue.Content;

        Chests(settings);
        Gifts(settings, catalogue);
        Offers(settings.shop);
        Rooms(settings, catalogue);
        Clans(settings.clan);
        Chat(settings.chat);
        // The tiers must stand in order and count from 1, so that index i holds tier i + 1. Each
        // begins one trophy above the end of the one before: if tier 1 ends at 99, tier 2 has to
        // begin at 100. A start of 101 fails as a gap, and a start of 99 fails with the same
        // message although it overlaps. The first tier may begin anywhere.
        for (var i = 0; i < settings.tiers.Length; i++)
        {
            var tier = settings.tiers[i];
            Require(tier.tier == i + 1, $"tiers: tier {i + 1} is missing");
            Require(i == 0 || tier.minTrophy == settings.tiers[i - 1].maxTrophy + 1, $"tiers: tier {tier.tier} leaves a gap below it");
            Require(content.tiers.Any(known => known.tier == tier.tier), $"tiers: the catalogue has no tier {tier.tier}");
        }

        // More levels than tiers are allowed, fewer are not. The length comes first because the
        // range check below looks only at the levels that are there.
        Require(settings.match.botCardLevels.Length >= settings.tiers.Length, "match.botCardLevels need one level for each of the tiers");
        Array.ForEach(settings.match.botCardLevels, level => InRange("match.botCardLevels", level, 1));
        // The entry "-1" serves the tiers without rules of their own, so it must exist and hold at
        // least one rule. Entries for single tiers may be missing.
        Require(settings.matchmaking.TryGetValue("-1", out var rules) && rules.Length > 0, "matchmaking: the rules for '-1' are missing");
        Require(settings.cardLevels.copies.Length > 1, "cardLevels need a second level: the tutorial raises a card to it");
        Require(settings.dailyRewards.days.Length == ShownDays, $"dailyRewards.days: the game shows {ShownDays} of them, no more and no fewer");
        // Together with the check before it, this asks for seven prices as well.
        Require(
            settings.dailyRewards.catchUpCosts.Length == settings.dailyRewards.days.Length,
            "dailyRewards.catchUpCosts need one price for each of the days");
        Require(settings.userLevels.count > 0, "userLevels need a level");
        InRange("rewards.goldPercentPerTier", settings.rewards.goldPercentPerTier, 0);

        // A stage names its opponent's hero and its map by id, and both have to be found in the
        // catalogue.
        foreach (var stage in content.campaignStages)
        {
            Require(catalogue.Hero(stage.opponent.hero) is not null, $"catalogue: stage {stage.stage} has no hero {stage.opponent.hero}");
            Require(content.maps.Any(map => map.id == stage.map), $"catalogue: stage {stage.stage} has no map '{stage.map}'");
        }

        Require(content.opponents.Any(static opponent => opponent.tier == 1), "catalogue: nobody is met in ranked matches of tier 1");
        // The keys are stage numbers as text and are compared as such, so "3" finds stage 3 but
        // "03" does not. The invariant culture keeps the comparison the same on every machine.
        foreach (var (stage, hero) in settings.campaign.heroes)
        {
            Require(catalogue.Hero(hero) is not null, $"campaign.heroes: there is no hero {hero}");
            Require(
                content.campaignStages.Any(known => known.stage.ToString(CultureInfo.InvariantCulture) == stage),
                $"campaign.heroes: there is no stage {stage}");
        }

        // A skin has to exist and also belong to this very hero. For an unknown skin the lookup
        // gives null, which equals no hero's id, so one comparison catches both mistakes.
        foreach (var hero in content.heroes)
        {
            Require(catalogue.Skin(hero.daySkin)?.heroId == hero.id, $"catalogue: hero {hero.id} has no day skin {hero.daySkin}");
            Require(catalogue.Skin(hero.nightSkin)?.heroId == hero.id, $"catalogue: hero {hero.id} has no night skin {hero.nightSkin}");
            // Hirelings are cards too, so they are looked up in the same way as the deck.
            foreach (var card in hero.deck.Concat(hero.hirelings))
            {
                Require(catalogue.Card(card) is not null, $"catalogue: hero {hero.id} has no card {card}");
            }
        }

        Require(catalogue.Hero(settings.newUser.hero) is not null, $"newUser.hero: there is no hero {settings.newUser.hero}");
        // The ids must differ across all the kinds together, not just within one kind.
        Unique("quest.kinds: the quest", settings.quest.kinds.SelectMany(kind => kind.questIdToReferenceId).Select(quest => quest.questId));
        Unique("quest.kinds: the kind", settings.quest.kinds.Select(kind => kind.Type));
        foreach (var kind in settings.quest.kinds)
        {
            Require(
                kind.Type is not (DailyQuestType.BRAG or DailyQuestType.VIVARIRADS_PASSIVE or DailyQuestType.VOVAVOV_PASSIVE
                    or DailyQuestType.VIVARIRADS_ACTIVE or DailyQuestType.VOVAVOV_ACTIVE),
                $"quest.kinds: nothing counts for {kind.type}, so nobody could finish it");
        }

        // Bundles are found by their id, and a player's purchases are remembered by it, so two
        // with one id could not be told apart.
        Unique("shop.bundles: the bundle", settings.shop.bundles.Select(bundle => bundle.id));
        // Codes.Redeem takes the first code that matches, so a second one with the same text would
        // never be reached.
        Unique("shop.codes: the code", settings.shop.codes.Select(code => code.code));
    }

    /// <summary>
    /// Chest kinds and rarities stand in the settings as text, so a misspelt one would otherwise
    /// show only when a chest is given or opened.
    /// </summary>
    private static void Chests(ServicesSettings settings)
    {
        // Each subtype needs a factor, even one that the cycle does not contain. The opening times
        // below are asked only for the kinds in the cycle, the first chest of a new player and the
        // tutorial's chest.
        foreach (var kind in Enum.GetNames<ChestSubtype>())
        {
            Require(settings.chest.factors.ContainsKey(kind), $"chest.factors: '{kind}' is missing");
        }

        foreach (var kind in settings.chest.cycle.Append(settings.newUser.firstChest).Append(nameof(ChestSubtype.TUTORIAL)))
        {
            Require(settings.chest.openingSeconds.ContainsKey(kind), $"chest.openingSeconds: '{kind}' is missing");
        }

        InRange("chest.factorPerEpic", settings.chest.factorPerEpic, 1);
        Require(settings.campaign.chests.Length > 0, "campaign.chests: a stage needs a chest to give");
        foreach (var kind in settings.campaign.chests)
        {
            Require(EnumName.TryRead<ChestSubtype>(kind, out _), $"campaign.chests: '{kind}' is no chest");
        }

        // The rarities of the daily deals are checked along with the odds because DailyDeals reads
        // them with Enum.Parse, which throws on a name it does not know.
        foreach (var rarity in settings.chest.upgradeOdds.Keys.Concat(settings.shop.deals.Select(deal => deal.rarity)))
        {
            Require(EnumName.TryRead<CardRarity>(rarity, out _), $"chest.upgradeOdds, shop.deals: '{rarity}' is no rarity");
        }
    }

    /// <summary>
    /// Bundles and codes hold the same sort of items and both name them by id. ItemGrants relies on
    /// this check: it takes the hero from the catalogue without asking whether there is one.
    /// </summary>
    private static void Gifts(ServicesSettings settings, Catalogue catalogue)
    {
        var items = settings.shop.bundles.SelectMany(bundle => bundle.items).Concat(settings.shop.codes.SelectMany(code => code.items));
        foreach (var item in items)
        {
            // A type that cannot be read fails before the switch. A card with the id 0 stands for
            // one to be chosen by rarity, so it passes only with a readable cardRarity, unless the
            // catalogue itself has a card 0. Types outside the four named here have no id to look
            // up and pass.
            var isKnown = EnumName.TryRead<ShopItemType>(item.type, out var type) && type switch
            {
                ShopItemType.SKIN => catalogue.Skin(item.itemId) is not null,
                ShopItemType.HERO => catalogue.Hero(item.itemId) is not null,
                ShopItemType.CARD => catalogue.Card(item.itemId) is not null || (item.itemId == 0 && EnumName.TryRead<CardRarity>(item.cardRarity, out _)),
                ShopItemType.CHEST => Enum.IsDefined((ChestSubtype)item.itemId),
                _ => true,
            };
            Require(isKnown, $"shop: the catalogue has no {item.type} {item.itemId}");
        }
    }

    /// <summary>
    /// Checks the offers and the week-long event, each with its schedule and the bundle that it
    /// sells.
    /// </summary>
    private static void Offers(ShopSettings shop)
    {
        const string Remedy = "needs a start such as 2025-01-06, days, and everyDays that are 0 or no fewer";
        Unique("shop.offers: the offer", shop.offers.Select(offer => offer.id));
        foreach (var offer in shop.offers)
        {
            Require(offer.schedule.IsValid, $"shop.offers: the schedule of offer {offer.id} {Remedy}");
            Require(EnumName.TryRead<OfferType>(offer.displayType, out _), $"shop.offers: '{offer.displayType}' is no displayType");
            // The type matters as much as the id: Offers.IsOnSale ties only bundles of the type
            // OFFER to the schedules of offers, so one of another type would be on sale without
            // regard to them.
            Require(Has(offer.shopBundleId, ShopBundleType.OFFER), $"shop.offers: there is no bundle {offer.shopBundleId} of the type OFFER");
        }

        // Without a weekLongEvent there is no event, and then its bundle is not needed either.
        if (shop.weekLongEvent is { } week)
        {
            Require(week.IsValid, $"shop.weekLongEvent {Remedy}");
            Require(
                Has(WeekLongDto.BundleId, ShopBundleType.HARD_CURRENCY),
                $"shop.weekLongEvent: there is no bundle {WeekLongDto.BundleId} of the type HARD_CURRENCY");
        }

        // A bundle holds its type as text, so the enum's name is compared, with upper and lower
        // case told apart.
        bool Has(long id, ShopBundleType type) => Array.Exists(shop.bundles, bundle => bundle.id == id && bundle.type == type.ToString());
    }

    /// <summary>
    /// Covers the limits of the host, new accounts, lobby, rooms and results besides those of a
    /// match. A least of 0 lets an entry be switched down to nothing, a least of 1 does not.
    /// </summary>
    private static void Rooms(ServicesSettings settings, Catalogue catalogue)
    {
        var match = settings.match;
        InRange("host.connections", settings.host.connections, 1);
        InRange("host.workPerSecond", settings.host.workPerSecond, 100, 100_000_000);
        InRange("account.newPlayersAtOnce", settings.account.newPlayersAtOnce, 1);
        InRange("account.newPlayersPerMinute", settings.account.newPlayersPerMinute, 1);
        InRange("account.keptNewcomers", settings.account.keptNewcomers, 1);
        InRange("lobby.fewPlayers", settings.lobby.fewPlayers, 0);
        InRange("room.rejoinSec", settings.room.rejoinSec, 0);
        InRange("room.unpairedSec", settings.room.unpairedSec, 0);

        // A game locks the last four seconds of a turn.
        InRange("match.turnTime", match.turnTime, 5000);
        // The steps of a day count from 0, so DayLength - 1 is the last one and DayLength itself
        // is refused.
        InRange("match.clockStepPerTurn", match.clockStepPerTurn, 0, MatchRules.DayLength - 1);
        InRange("match.tutorialClockStart", match.tutorialClockStart, 0, MatchRules.DayLength - 1);
        // An empty list would pass the range check below, which then has nothing to look at, so it
        // is refused here.
        Require(match.clockStartPositions.Length > 0, "match.clockStartPositions: a match needs a step to begin at");
        Array.ForEach(match.clockStartPositions, start => InRange("match.clockStartPositions", start, 0, MatchRules.DayLength - 1));
        InRange("match.manaAtStartFirstPlayer", match.manaAtStartFirstPlayer, 0, MatchRules.FullMana);
        InRange("match.manaAtStartSecondPlayer", match.manaAtStartSecondPlayer, 0, MatchRules.FullMana);
        InRange("match.manaGainOnFirstTurn", match.manaGainOnFirstTurn, 0, MatchRules.FullMana);
        InRange("match.manaPerOwnTurn", match.manaPerOwnTurn, 0, MatchRules.FullMana);
        InRange("match.handSize", match.handSize, 1, ShownCards);
        InRange("match.longestWay", match.longestWay, 1);
        InRange("match.portalRushEndOfTurnChecks", match.portalRushEndOfTurnChecks, 1);
        // The top is 127, the most that an sbyte holds.
        InRange("match.maxHeroLevel", match.maxHeroLevel, 1, sbyte.MaxValue);
        InRange("match.setUpLimitSec", match.setUpLimitSec, 1);
        InRange("match.readyLimitSec", match.readyLimitSec, 1);
        InRange("match.shortestSec", match.shortestSec, 0);
        InRange("result.safeTier", settings.result.safeTier, 0);
        InRange("match.reportGraceMs", match.reportGraceMs, 0);
        InRange("match.scriptedBotTurnMs", match.scriptedBotTurnMs, 1);
        InRange("match.streakScore", match.streakScore, 0);
        Require(match.trainingMaps.Length == MatchPlan.TrainingCount, $"match.trainingMaps: there are {MatchPlan.TrainingCount} training battles");
        // Maps come from the catalogue's tiers, the tutorial and the training battles in one pass.
        // The message therefore names all three places, and the id in it shows which one is meant.
        foreach (var map in catalogue.Content.tiers.Select(tier => tier.map).Append(match.tutorialMap).Concat(match.trainingMaps))
        {
            Require(catalogue.Content.maps.Any(known => known.id == map), $"match.tutorialMap, match.trainingMaps, tiers: the catalogue has no map '{map}'");
        }
    }

    /// <summary>
    /// Costs, waiting times and gift counts may be 0, while sizes and lengths that a clan cannot do
    /// without begin at 1.
    /// </summary>
    private static void Clans(ClanSettings clan)
    {
        InRange("clan.createCost", clan.createCost, 0);
        InRange("clan.createMinLevel", clan.createMinLevel, 1);
        // The upper end is the same limit that holds for the results of the social lists, so
        // maxMembers cannot be raised past it by the settings alone.
        InRange("clan.maxMembers", clan.maxMembers, 1, SocialLimits.MostResults);
        InRange("clan.maxOfficer", clan.maxOfficer, 0);
        InRange("clan.maxHistoryEvents", clan.maxHistoryEvents, 1);
        InRange("clan.maxChatMessage", clan.maxChatMessage, 1);
        InRange("clan.refusalMinutes", clan.refusalMinutes, 0);
        InRange("clan.guildObjective", clan.guildObjective, 1);
        InRange("clan.guildObjectiveDuration", clan.guildObjectiveDuration, 1);
        InRange("clan.objectiveUnlockHours", clan.objectiveUnlockHours, 0);
        InRange("clan.cardRequestHours", clan.cardRequestHours, 0);
        InRange("clan.giftsPerDay", clan.giftsPerDay, 0);
        InRange("clan.giftsPerTier", clan.giftsPerTier, 0);
        Require(EnumName.TryRead<DayOfWeek>(clan.epicDay, out _), $"clan.epicDay: '{clan.epicDay}' is no weekday");
        // A rarity may be left out, and an empty list passes. One that is listed must allow at
        // least one card, though its gold and experience may be 0.
        foreach (var (rarity, gift) in clan.gifts)
        {
            Require(EnumName.TryRead<CardRarity>(rarity, out _), $"clan.gifts: '{rarity}' is no rarity");
            InRange($"clan.gifts.{rarity}.maxCards", gift.maxCards, 1);
            InRange($"clan.gifts.{rarity}.gold", gift.gold, 0);
            InRange($"clan.gifts.{rarity}.experience", gift.experience, 0);
        }
    }

    private static void Chat(ChatSettings chat)
    {
        InRange("chat.burstLines", chat.burstLines, 1);
        InRange("chat.burstSeconds", chat.burstSeconds, 0);
        // GameRules builds its WordFilter after this check, so the filter gets only entries that
        // IsWord accepts.
        Array.ForEach(chat.filteredWords, word => Require(WordFilter.IsWord(word), $"chat.filteredWords: '{word}' is not one word of letters"));
    }

    /// <summary>
    /// Both ends belong to the range. Leaving out the upper one sets it to int.MaxValue, which also
    /// picks the shorter message: a handSize of 5 gives "match.handSize: 5 is not between 1 and 4",
    /// a createMinLevel of 0 gives "clan.createMinLevel: 0 is less than 1".
    /// </summary>
    private static void InRange(string name, int value, int least, int most = int.MaxValue) => Require(
        value >= least && value <= most,
        most == int.MaxValue ? $"{name}: {value} is less than {least}" : $"{name}: {value} is not between {least} and {most}");

    /// <summary>
    /// Groups equal values and names each repeated one once, however often it occurs: the ids 3, 5,
    /// 3, 7, 7 give "3, 7". An empty sequence passes.
    /// </summary>
    private static void Unique<T>(string what, IEnumerable<T> names)
    {
        var twice = names.GroupBy(name => name).Where(group => group.Count() > 1).Select(group => group.Key).ToList();
        Require(twice.Count == 0, $"{what} '{string.Join(", ", twice)}' stands there twice");
    }

    /// <summary>
    /// Callers build the message before the outcome is known, even for a check that passes, so it
    /// must not read a value that may be missing.
    /// </summary>
    private static void Require(bool isGood, string problem)
    {
        if (!isGood)
        {
            throw new SettingsException(problem);
        }
    }
}
