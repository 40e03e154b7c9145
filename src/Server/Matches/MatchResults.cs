using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Json;
using Fennow.Protocol.Match;
using Fennow.Server.Accounts;
using Fennow.Server.Chests;
using Fennow.Server.Clans;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Pushes;
using Fennow.Server.Quests;
using Fennow.Server.Rewards;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using ECollectableType = Fennow.Protocol.Match.ECollectableType;

namespace Fennow.Server.Matches;

/// <summary>Settles a match: trophies, gold, chests, gems and quests of both players at once, and tells each of them.</summary>
internal sealed class MatchResults(
    GameRules rules, ServerClock clock, Database database, PushSockets pushes, Campaign campaign, ChestSlots slots, QuestTracker quests,
    ClanStandings clans, Action<string> log)
{
    private const int MostGems = GemChests.Price;

    private readonly ResultSettings settings = rules.Settings.result;
    private readonly DoubleCoins doubleCoins = new(rules, clock);
    private readonly RewardValues values = new(rules);

    /// <summary>When each player has last gained by a match that was given up.</summary>
    private readonly Dictionary<int, long> givenUp = [];

    /// <summary>The result of the player's last match, when it was played in this room.</summary>
    public static GetLastEndOfGamePlayerUpdateResponse Last(Request request) => new()
    {
        endOfGamePlayerUpdate = request.State.Value(
            "SELECT document FROM results WHERE player = $0 AND room = $1", request.Player.Id, request.Text(0)) is string document
            ? JSonConverter.ToObject<EndOfGamePlayerUpdate>(document)
            : null,
    };

    /// <summary>Changes nothing when it is called again for the last match of one of the players.</summary>
    public Task SettleAsync(MatchEnd match) => match.Condition == EEndGameCondition.MatchCanceled
        ? Task.CompletedTask
        : database.ChangeAsync<EndOfGamePlayerUpdate>(state =>
        {
            // Only the last attempt to store a match is ever made again, and soon: nobody has finished another meanwhile.
            if (match.Players.Any(side => state.Value("SELECT 1 FROM results WHERE player = $0 AND room = $1", side.Id, match.Room) is not null))
            {
                return default;
            }

            foreach (var side in match.Players)
            {
                if (TryRead(state, side.Id) is { } player)
                {
                    Settle(state, match, side, player);
                }
            }

            return default;
        });

    /// <summary>
    /// Who gives up gets nothing. Who wins by that gains no faster than anybody can play: any number of accounts could lose to one in turn.
    /// </summary>
    private bool IsRewarded(Transaction state, MatchEnd match, int player)
    {
        if (!match.IsGivenUp)
        {
            return true;
        }

        var now = clock.Elapsed;
        if (match.Winner != player || (givenUp.TryGetValue(player, out var last) && now - last < rules.Settings.match.shortestSec * 1000L))
        {
            return false;
        }

        // An attempt that fails, as with a full disk, has brought nothing yet.
        state.AfterCommit(() => givenUp[player] = now);
        return true;
    }

    /// <returns>Nothing for a computer player, who has no account, and for somebody who cannot be read: the other has his due all the same.</returns>
    private Player? TryRead(Transaction state, int id)
    {
        try
        {
            return state.Player(id);
        }
        catch (InvalidDataException unreadable)
        {
            log(unreadable.Message);
            return null;
        }
    }

    private void Settle(Transaction state, MatchEnd match, MatchPlayer side, Player player)
    {
        var (isWinner, isRewarded) = (match.Winner == side.Id, IsRewarded(state, match, side.Id));
        if (isRewarded)
        {
            Newcomers.Remove(state, player.Id);
        }

        var result = new EndOfGamePlayerUpdate { winner = isWinner, oldTrophies = player.Matches.Trophies };

        // Whom a stage has shown still comes in ranked matches, or a new tier would bring nobody new.
        var rankedBot = match.Plugin == PluginName.StandardMatch ? match.Players.FirstOrDefault(other => other.Id != side.Id)?.Bot : null;
        player.Matches.Remember(side.Hero, rankedBot, isWinner);
        if (match is { Plugin: PluginName.StandardMatch, IsGivenUp: false })
        {
            player.Matches.WinStreak = isWinner ? player.Matches.WinStreak + 1 : 0;
        }

        if (match.Plugin == PluginName.StandardMatch && (isRewarded || !isWinner))
        {
            MoveTrophies(player, result);
        }

        var hero = isRewarded ? Reward(player, match, side, result) : null;
        result.newTrophies = player.Matches.Trophies;
        result.quests = [.. quests.Active(player)];
        result.inventory = player.Inventory(clock);
        state.Execute("INSERT OR REPLACE INTO results VALUES ($0, $1, $2)", player.Id, match.Room, JSonConverter.ToJSon(result));
        if (!side.HasMovedOn)
        {
            pushes.Send(state, player.Id, result);
        }

        clans.CountMatch(state, player, result.newTrophies - result.oldTrophies);

        // Only now: the screen of the result offers the heroes that its inventory does not list.
        if (hero is not null)
        {
            NewPlayers.Own(player, hero);
        }
    }

    private void MoveTrophies(Player player, EndOfGamePlayerUpdate result)
    {
        var matches = player.Matches;
        var tiers = rules.Settings.tiers;
        var change = result.winner ? settings.trophyWin : matches.Tier > settings.safeTier ? settings.trophyLoss : 0;
        matches.Trophies = Math.Clamp(matches.Trophies + change, 0, rules.Settings.MostTrophies);
        matches.Tier = TierMove.Of(tiers, matches.Tier, result.oldTrophies, matches.Trophies).Tier;
    }

    /// <returns>The hero that the match brings, if it brings one.</returns>
    private CatalogueHero? Reward(Player player, MatchEnd match, MatchPlayer side, EndOfGamePlayerUpdate result)
    {
        CountForQuests(player, match, side, result.winner);

        CatalogueHero? hero = null;
        switch (match)
        {
            case { Stage: { } stage }: hero = SettleStage(player, stage, result); break;
            case { Plugin: PluginName.StandardMatch }: SettleRanked(player, result); break;
            default: SettleTraining(player, match.Plugin, result); break;
        }

        // The first duel ends without a word about gems.
        if (match.Plugin != PluginName.FtueMatch)
        {
            (result.sunGems, result.sunGemsLost) = KeepGems(player, side, ECollectableType.SunGem, CurrencyType.SUN_GEM);
            (result.moonGems, result.moonGemsLost) = KeepGems(player, side, ECollectableType.MoonGem, CurrencyType.MOON_GEM);
        }

        result.doubleCoinsGained =
            doubleCoins.IsRunning && player.Onboarding.Step == NewPlayers.TutorialCompleted ? result.softCurrencyGained : 0;
        var gold = result.softCurrencyGained + result.doubleCoinsGained;
        player.Add(CurrencyType.SOFT, gold);
        var isDoubledByVideo = result.winner && match.Plugin is PluginName.StandardMatch or PluginName.TrainingMatch;
        player.Matches.GoldForVideo = isDoubledByVideo ? gold : 0;
        result.softCurrencyIfWatchingAd = player.Matches.HasReplayVideo ? rules.Settings.ads.replayGold : player.Matches.GoldForVideo;
        return hero;
    }

    private void SettleRanked(Player player, EndOfGamePlayerUpdate result)
    {
        result.softCurrencyGained = values.Gold(player, result.winner ? settings.goldWin : settings.goldLoss);
        if (result.winner)
        {
            var cycle = rules.Settings.chest.cycle;
            result.chestGained = slots.Give(player, Enum.Parse<ChestSubtype>(cycle[player.Chests.Won % cycle.Length]));
            player.Chests.Won += result.chestGained is null ? 0 : 1;
        }
    }

    private void SettleTraining(Player player, string plugin, EndOfGamePlayerUpdate result)
    {
        var isWon = result.winner && plugin == PluginName.TrainingMatch;
        result.softCurrencyGained = isWon ? settings.goldWin : settings.goldLoss;
        if (isWon)
        {
            result.chestGained = slots.Give(player, ChestSubtype.COMMON);
        }
    }

    private CatalogueHero? SettleStage(Player player, int stage, EndOfGamePlayerUpdate result)
    {
        var isNew = result.winner && campaign.IsNew(player, stage);
        result.softCurrencyGained = values.Gold(player, isNew ? settings.goldWin : settings.goldLoss);
        player.Matches.HasReplayVideo = result.winner && stage < player.Matches.CampaignStage;
        result.chestGained = result.winner ? campaign.Win(player, stage) : null;
        return isNew ? campaign.HeroOf(stage) : null;
    }

    private static (int Kept, int Lost) KeepGems(Player player, MatchPlayer side, ECollectableType gem, CurrencyType currency)
    {
        var taken = side.Collected.GetValueOrDefault(gem);
        var kept = Math.Clamp(taken, 0, Math.Max(0, MostGems - player.Balance(currency)));
        player.Add(currency, kept);
        return (kept, taken - kept);
    }

    private void CountForQuests(Player player, MatchEnd match, MatchPlayer side, bool isWinner)
    {
        quests.Count(player, DailyQuestType.PLAY_TIME_HERO, 1, side.Hero);
        quests.Count(player, DailyQuestType.KILL_MINIONS, side.KilledMinions);
        foreach (var categories in side.SpellCategories)
        {
            quests.Count(player, DailyQuestType.CAST_SPELL_CATEGORY, 1, categories);
        }

        foreach (var (kind, count) in side.Collected)
        {
            quests.Count(player, DailyQuestType.COLLECTIBLE, count, collectable: IdMapping.GetBackendCollectible(kind));
        }

        if (match.Stage is not null)
        {
            quests.Count(player, DailyQuestType.PLAY_CAMPAIGN, 1);
        }

        if (isWinner)
        {
            quests.Count(player, DailyQuestType.WIN_HERO, 1, side.Hero);
            quests.Count(player, DailyQuestType.WIN_KO, match.Condition == EEndGameCondition.KillHero ? 1 : 0);
            quests.Count(player, DailyQuestType.WIN_PORTAL_RUSH, match.Condition == EEndGameCondition.PortalRush ? 1 : 0);
        }
    }
}
