using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>What each side takes into a match. It comes from the account and the catalogue, never from a client.</summary>
internal sealed class Loadouts(GameRules rules, MatchPlan plan)
{
    /// <summary>Of the eight that the bot takes along: so many that no two decks are alike, and few enough to suit its hero.</summary>
    private const int ForeignCards = 3;

    public PlayerStaticInfo OfHuman(Contestant human)
    {
        var player = human.Player;
        var info = plan.HumanHero is { } hero ? HeroDefaults(hero, level: 1, cardLevel: 1) : SelectedPreset(player);
        info.name = player.Name;
        info.clanName = human.ClanName;
        info.trophy = player.Matches.Trophies;
        info.tier = (sbyte)player.Matches.Tier;
        info.victoryScore = plan.CampaignStage is { hasEasyBot: true } ? 0 : player.Matches.WinStreak * rules.Settings.match.streakScore;
        plan.HumanLoadout?.Invoke(info);
        return info;
    }

    /// <summary>The bot passes for a player of the same standing as its opponent.</summary>
    public PlayerStaticInfo OfBot(PlayerStaticInfo opponent, MatchRecord opponentsMatches, Random random)
    {
        var content = rules.Catalogue.Content;
        var info = plan.BotHero is { } hero ? HeroDefaults(hero, plan.BotLevel, plan.BotCardLevel) : NewTo(opponentsMatches, random);
        info.name = content.aiNames[random.Next(content.aiNames.Length)];
        (info.trophy, info.tier) = (opponent.trophy, opponent.tier);
        if (plan.CampaignStage is { } stage)
        {
            (info.daySkin, info.nightSkin) = (IdMapping.GetSkinIdByBackendSkinId(stage.daySkin), IdMapping.GetSkinIdByBackendSkinId(stage.nightSkin));
            (info.cards, info.minions) = CardsOf(rules.Catalogue.Hero(stage.deckOf)!, plan.BotCardLevel);
        }

        plan.BotLoadout?.Invoke(info);
        return info;
    }

    /// <summary>
    /// A bot that the player does not know yet: one of the half of the heroes whom they have not met for longest. Some of its cards make
    /// way for those with which other heroes start, and any two of their hirelings come along.
    /// </summary>
    private PlayerStaticInfo NewTo(MatchRecord matches, Random random)
    {
        var heroes = rules.Catalogue.Content.heroes;
        var hero = heroes.OrderBy(hero => matches.Opponents.IndexOf(hero.id)).ElementAt(random.Next((heroes.Length + 1) / 2));
        var info = HeroDefaults(hero.id, plan.BotLevel, plan.BotCardLevel);
        info.cards = [.. Shuffled(hero.deck).Skip(ForeignCards), .. Shuffled(heroes.SelectMany(static other => other.deck).Except(hero.deck)).Take(ForeignCards)];
        info.minions = [.. Shuffled(heroes.SelectMany(static other => other.hirelings).Distinct()).Take(hero.hirelings.Length)];
        return info;

        SpellId[] Shuffled(IEnumerable<long> cards)
        {
            SpellId[] all = [.. cards.Select(card => Card(card, plan.BotCardLevel))];
            random.Shuffle(all);
            return all;
        }
    }

    /// <summary>The card at this level, or at the last that its rarity has.</summary>
    private static SpellId Card(long id, int level)
    {
        while (level > 1 && !IdMapping.ExistsSpellId(IdMapping.GetSpellId((int)id, level)))
        {
            level--;
        }

        return IdMapping.GetSpellId((int)id, level);
    }

    private PlayerStaticInfo SelectedPreset(Player player)
    {
        var preset = Presets.Complete(player, player.Presets.First(preset => preset.selected));
        return new PlayerStaticInfo
        {
            heroId = IdMapping.EnityDefinitionIdByHeroId((int)preset.heroId),
            level = HeroLevel(player.Level),
            daySkin = IdMapping.GetSkinIdByBackendSkinId(preset.daySkinId),
            nightSkin = IdMapping.GetSkinIdByBackendSkinId(preset.nightSkinId),
            abilities = [.. preset.selectedSkills],
            cards = [.. preset.cards.Select(card => Card(card.cardId, card.currentLevel))],
            minions = [.. new[] { preset.hireling1!, preset.hireling2! }.Select(card => Card(card.cardId, card.currentLevel))],
        };
    }

    private static (SpellId[] Deck, SpellId[] Hirelings) CardsOf(CatalogueHero hero, int level) =>
        ([.. hero.deck.Select(card => Card(card, level))], [.. hero.hirelings.Select(card => Card(card, level))]);

    private PlayerStaticInfo HeroDefaults(int heroId, int level, int cardLevel)
    {
        var hero = rules.Catalogue.Hero(heroId) ?? throw new KeyNotFoundException($"The catalogue has no hero {heroId}.");
        var (deck, hirelings) = CardsOf(hero, cardLevel);
        return new PlayerStaticInfo
        {
            heroId = IdMapping.EnityDefinitionIdByHeroId(hero.id),
            level = HeroLevel(level),
            daySkin = IdMapping.GetSkinIdByBackendSkinId(hero.daySkin),
            nightSkin = IdMapping.GetSkinIdByBackendSkinId(hero.nightSkin),
            abilities = [hero.activeAbility, hero.passiveAbility],
            cards = deck,
            minions = hirelings,
        };
    }

    private sbyte HeroLevel(int level) => (sbyte)Math.Min(level, rules.Settings.match.maxHeroLevel);
}
