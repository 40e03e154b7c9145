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
        info.victoryScore = plan.CampaignStage?.victoryScore ?? player.Matches.WinStreak * rules.Settings.match.streakScore;
        plan.HumanLoadout?.Invoke(info);
        return info;
    }

    /// <summary>The bot passes for a player of the same standing as its opponent.</summary>
    /// <param name="bot">Nothing for a hero of the plan, who takes along what heroes start with.</param>
    public PlayerStaticInfo OfBot(CatalogueOpponent? bot, PlayerStaticInfo opponent, Random random)
    {
        var content = rules.Catalogue.Content;
        var info = HeroDefaults(bot?.hero ?? plan.BotHero ?? throw new InvalidOperationException($"The plan of {plan.Plugin} says nothing of its bot."), plan.BotLevel, plan.BotCardLevel);
        info.name = content.aiNames[random.Next(content.aiNames.Length)];
        (info.trophy, info.tier) = (opponent.trophy, opponent.tier);
        if (bot is not null)
        {
            info.abilities = [.. bot.abilities];
            (info.cards, info.minions) = (AsStrong(bot.deck, plan.BotCardLevel), AsStrong(bot.hirelings, plan.BotCardLevel));
        }

        if (plan.CampaignStage is { } stage)
        {
            (info.daySkin, info.nightSkin) = (IdMapping.GetSkinIdByBackendSkinId(stage.daySkin), IdMapping.GetSkinIdByBackendSkinId(stage.nightSkin));
        }

        plan.BotLoadout?.Invoke(info);
        return info;
    }

    /// <summary>Cards of all rarities, each as strong as a common one of this level, or at its first level where that is stronger.</summary>
    private SpellId[] AsStrong(long[] cards, int level) => [.. cards.Select(card => Card(card, Math.Max(1, level - rules.Catalogue.Card(card)!.levelDelta)))];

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

    private PlayerStaticInfo HeroDefaults(int heroId, int level, int cardLevel)
    {
        var hero = rules.Catalogue.Hero(heroId) ?? throw new KeyNotFoundException($"The catalogue has no hero {heroId}.");
        return new PlayerStaticInfo
        {
            heroId = IdMapping.EnityDefinitionIdByHeroId(hero.id),
            level = HeroLevel(level),
            daySkin = IdMapping.GetSkinIdByBackendSkinId(hero.daySkin),
            nightSkin = IdMapping.GetSkinIdByBackendSkinId(hero.nightSkin),
            abilities = [hero.activeAbility, hero.passiveAbility],
            cards = AsStrong(hero.deck, cardLevel),
            minions = AsStrong(hero.hirelings, cardLevel),
        };
    }

    private sbyte HeroLevel(int level) => (sbyte)Math.Min(level, rules.Settings.match.maxHeroLevel);
}
