using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Lobby;
using Fennow.Server.Settings;

namespace Fennow.Server.Rooms.Plugins;

/// <summary>What each side takes into a match. It comes from the account and the catalogue, never from a client.</summary>
internal sealed class Loadouts(GameRules rules, MatchPlan plan)
{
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
    public PlayerStaticInfo OfBot(PlayerStaticInfo opponent, Random random)
    {
        var content = rules.Catalogue.Content;
        var info = HeroDefaults(plan.BotHero ?? content.heroes[random.Next(content.heroes.Length)].id, plan.BotLevel, plan.BotCardLevel);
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
