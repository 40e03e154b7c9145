/*
 * Checks what each kind of match brings: the map, the opponent with its cards and levels, the
 * clock and who begins. Most tests start a match through a RoomFixture, often with a callback that
 * first sets up the stored player, and then read the properties that reached the client. Others
 * question the catalogue or MatchPlan without playing. FirstBattles serves two of these: it walks
 * a new player through a series of matches, moving stage, trophies and tier after each, because
 * the next plan is made from them.
 */
using Fennow.Protocol.Backend.Balancing;
using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;
using Fennow.Protocol.Match.State;
using Fennow.Server.Matches;
using Fennow.Server.Players;
using Fennow.Server.Rooms.Plugins;
using Fennow.Server.Settings;

namespace Fennow.Game.Tests.Rooms;

public class PluginTests
{
    private const int SunBolt = 2;

    [Theory]
    [InlineData("FtueMatch", 1, "FirstSteps", 2, 1, 1)]
    [InlineData("TrainingMatch", 6, "MoonGarden", 2, 1, 1)]
    [InlineData("TrainingMatch", 7, "SunnyMeadow", 3, 1, 1)]
    [InlineData("TrainingMatch", 8, "TwinTrees", 4, 1, 1)]
    [InlineData("CampaignMatch_1010", 20, "TwinTrees", 3, 6, 6)]
    [InlineData("StandardMatch", 20, "MoonGarden", null, 30, 3)]
    public void Each_plugin_has_its_map_and_its_bot(string plugin, int step, string map, int? hero, int level, int cardLevel)
    {
        using var rooms = new RoomFixture();
        // The player is level 33 in each row, so the expected bot levels of 1, 6 and 30 cannot
        // have been copied from the player.
        var ann = rooms.BeginAgainstBot(plugin, player =>
            (player.Onboarding.Step, player.Matches.Tier, player.Matches.Trophies, player.Matches.CampaignStage, player.Level) = (step, 5, 700, 1010, 33));

        var (room, bot) = (ann.StaticInfo!.room!, ann.Opponent);
        var catalogue = rooms.Services.Host.Services.Rules.Catalogue;
        // Where the row names no hero, the bot's own hero is mapped back to its catalogue entry,
        // so that its cards can still be compared with that hero's defaults.
        var defaults = catalogue.Hero(hero ?? IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(bot.heroId)))!;
        Assert.Equal((new MapId(map), PlayerId.Ai, BoardSideId.Right), (room.mapId, bot.playerId, bot.boardSide));
        Assert.Equal((new EntityDefinitionId(defaults.name), level), (bot.heroId, bot.level));
        // Deck first, hirelings second, the same order in which the bot's cards and minions are
        // joined below; the comparison of sequences depends on it.
        SpellId[] own = [.. defaults.deck.Concat(defaults.hirelings).Select(card => IdMapping.GetSpellId((int)card, cardLevel))];
        SpellId[] cards = [.. bot.cards!, .. bot.minions!];
        // Whatever the bot plays, it has as many different cards as the hero has by default, so no
        // card may stand in for another twice.
        Assert.Equal(own.Length, cards.Distinct().Count());
        // This checks both ways: the tutorial and the training play exactly the defaults, while a
        // campaign or ranked bot has to differ from them in a card, a level or the order.
        Assert.Equal(plugin is PluginName.FtueMatch or PluginName.TrainingMatch, own.SequenceEqual(cards));
        Assert.True(catalogue.IsAiName(bot.name!));
        // The human begins everywhere but in a ranked match, where either side may.
        Assert.True(room.firstToPlay == ann.Id || plugin == PluginName.StandardMatch);
        // Up to step 8 a match has to start at cycle 0; the rows with step 20 may start at
        // another.
        Assert.True(ann.Read(RoomProperties.ClockCycle)!.effectiveCycle == 0 || step > 8);
    }

    [Fact]
    public void A_stage_says_who_its_opponent_is_what_it_plays_and_wears_and_how_well()
    {
        using var rooms = new RoomFixture();
        var content = rooms.Services.Host.Services.Rules.Catalogue.Content;
        // A stage whose skin is not its hero's own is needed, since otherwise the last check would
        // also pass for a bot that simply wears the hero's default.
        var stage = content.campaignStages.First(stage => stage.daySkin != content.heroes.First(hero => hero.id == stage.opponent.hero).daySkin);
        // The streak of 9 is there to be ignored: the victory score has to be the one of the
        // stage.
        var ann = rooms.BeginAgainstBot($"{PluginName.CampaignMatch}_{stage.stage}", player => (player.Matches.CampaignStage, player.Matches.WinStreak) = (stage.stage, 9));
        var bot = ann.Opponent;

        Assert.Equal(stage.victoryScore, ann.Read(ann.Id, PlayerProperties.StaticInfo)!.victoryScore);
        Assert.Equal(stage.opponent.hero, IdMapping.BackendHeroId(IdMapping.HeroIdByEnityDefinitionId(bot.heroId)));
        Assert.Equal(stage.opponent.abilities, bot.abilities!);
        Assert.Equal(stage.opponent.deck, bot.cards!.Select(static card => (long)IdMapping.GetBackendFromSpellId(card)));
        Assert.Equal(stage.opponent.hirelings, bot.minions!.Select(static card => (long)IdMapping.GetBackendFromSpellId(card)));
        Assert.Equal(stage.daySkin, IdMapping.GetBackendSkinIdBySkinId(bot.daySkin));
    }

    [Fact]
    public void Ranked_matches_in_a_row_bring_somebody_else_each_and_a_new_tier_somebody_new_with_cards_as_strong_as_each_other()
    {
        using var rooms = new RoomFixture();
        var rules = rooms.Services.Host.Services.Rules;
        var content = rules.Catalogue.Content;
        // Record and random live through the whole loop, so what was met in one tier still counts
        // in the next. The fixed seed repeats the same opponents on each run.
        var (record, random) = (new MatchRecord(), new Random(1));
        List<CatalogueOpponent> met = [];
        foreach (var tier in content.tiers)
        {
            record.Tier = tier.tier;
            foreach (var _ in Enumerable.Range(0, 6))
            {
                var next = Opponents.Next(content.opponents, record, random);
                // Compared before it is added, so the new opponent differs from the five before
                // it, even where those belong to the previous tier.
                Assert.DoesNotContain(next, met.TakeLast(5));
                Assert.InRange(next.tier!.Value, tier.tier - 5, tier.tier);
                met.Add(next);
                // The same record goes into the next call of Next, which can only avoid an
                // opponent that has been remembered here.
                record.Remember(hero: 1, next.name, isWinner: true);
            }

            // Opponents may come from up to five tiers below, but at least two of the six have to
            // be of the tier itself.
            Assert.InRange(met.TakeLast(6).Count(opponent => opponent.tier == tier.tier), 2, 6);
        }

        // A rare card begins where a common one stands at level 4, and an epic one at 7.
        var bot = rooms.BeginAgainstBot(PluginName.StandardMatch, static player => (player.Matches.Tier, player.Matches.Trophies) = (12, 2500)).Opponent;
        Assert.All(bot.cards!, card =>
        {
            var known = content.cards.First(known => known.id == IdMapping.GetBackendFromSpellId(card));
            // Levels are stored from tier 1 at index 0, so tier 12 reads index 11. The card's
            // levelDelta is then taken off: a setting of 10 and a delta of 3 give level 7.
            Assert.Equal(IdMapping.GetSpellId((int)known.id, rules.Settings.match.botCardLevels[12 - 1] - known.levelDelta), card);
        });
    }

    /// <summary>
    /// Each pattern is repeated as often as needed, so "WWL" means two victories and a defeat, over
    /// and over.
    /// </summary>
    [Theory]
    [InlineData("W")]
    [InlineData("WL")]
    [InlineData("WWL")]
    [InlineData("WLW")]
    [InlineData("LWW")]
    public void No_board_comes_more_than_four_times_in_the_first_fifteen_battles(string results)
    {
        using var rooms = new RoomFixture();
        foreach (var playsRanked in new[] { false, true })
        {
            // The predicate is asked only after the tutorial and the training. In the second round
            // odd battles are ranked and even ones are stages; in the first round all of them are
            // stages.
            var battles = FirstBattles(rooms.Services.Host.Services.Rules, 15, results, battle => playsRanked && battle % 2 == 1);
            Assert.All(battles.GroupBy(static plan => plan.Map), static board => Assert.InRange(board.Count(), 1, 4));

            // A lost stage is played again, so a plan may name the same stage several times;
            // Distinct leaves one of each, and OfType drops the battles that have none.
            var stages = battles.Select(static plan => plan.CampaignStage).OfType<CatalogueStage>().Distinct().ToList();
            // Different stages may share a hero or a map, but not both at once.
            Assert.Equal(stages.Count, stages.DistinctBy(static stage => (stage.opponent.hero, stage.map)).Count());
        }
    }

    [Theory]
    [InlineData("W")]
    [InlineData("L")]
    public void Who_plays_only_ranked_matches_sees_four_boards_at_least_and_others_after_victories(string results)
    {
        using var rooms = new RoomFixture();
        var boards = FirstBattles(rooms.Services.Host.Services.Rules, 12, results, static _ => true).ConvertAll(static plan => plan.Map);

        Assert.InRange(boards.Distinct().Count(), 4, 12);
        // With victories only, the last board must differ from the fifth; with defeats only, it
        // must be the same one.
        Assert.Equal(results == "W", boards[^1] != boards[4]);
    }

    [Fact]
    public void Each_tier_and_each_stage_brings_a_change()
    {
        using var rooms = new RoomFixture();
        var content = rooms.Services.Host.Services.Rules.Catalogue.Content;

        // Zipping the list with itself less its first entry pairs each tier with the one after it.
        Assert.All(content.tiers.Zip(content.tiers.Skip(1)), static pair => Assert.NotEqual(pair.First.map, pair.Second.map));
        // These pairs also join the last stage of a chapter to the first of the next, so the
        // change is demanded across chapters too.
        Assert.All(content.campaignStages.Zip(content.campaignStages.Skip(1)), static pair =>
            Assert.True(pair.First.map != pair.Second.map && pair.First.opponent.hero != pair.Second.opponent.hero, $"Stage {pair.Second.stage} is like the one before it."));
        // Integer division gives the chapter: stage 1010 belongs to chapter 1.
        Assert.All(content.campaignStages.GroupBy(static stage => stage.stage / 1000), static chapter =>
        {
            Assert.InRange(chapter.DistinctBy(static stage => stage.map).Count(), 3, 6);
            Assert.Equal(chapter.Count(), chapter.DistinctBy(static stage => (stage.opponent.hero, stage.map)).Count());
        });
    }

    [Fact]
    public async Task A_member_brings_the_name_of_the_clan()
    {
        using var rooms = new RoomFixture();
        var ann = rooms.Connect();
        // The rows go in after the player has connected and before the match is created, so the
        // clan is there when the room gathers the player's details. Player 1001 has to be Ann's
        // account and 1 the id of the new clan, or no name is found at the end.
        await rooms.Services.Host.Database.ChangeAsync<object>(state => state.Execute("""
            INSERT INTO clans (name, name_key, description, icon, type, minimum, location, average, size) VALUES ('Owls', 'OWLS', '', 1, 0, 0, 1, 0, 1);
            INSERT INTO members (clan, player, rank, counts_from) VALUES (1, 1001, 0, 0);
            """));

        ann.Create(PluginName.StandardMatch);
        rooms.RunUntil(() => ann.Turn == 0);

        Assert.Equal("Owls", ann.Read(ann.Id, PlayerProperties.StaticInfo)!.clanName);
    }

    [Fact]
    public void A_player_brings_the_selected_preset_at_the_levels_of_the_account()
    {
        using var rooms = new RoomFixture();
        // The second preset is selected and its two hirelings are swapped. Card 501 standing
        // before 500 below therefore shows that this preset was taken, and not the first.
        var ann = rooms.BeginAgainstBot(PluginName.StandardMatch, player =>
        {
            (player.Name, player.Level, player.Matches.WinStreak, player.Matches.Trophies) = ("Ann", 4, 3, 120);
            (player.Presets[0].selected, player.Presets[1].selected) = (false, true);
            (player.Presets[1].hireling1, player.Presets[1].hireling2) = (player.Presets[1].hireling2, player.Presets[1].hireling1);
            // Level 40 is above what the match accepts: the card is expected as SunBolt15.
            player.Card(SunBolt)!.currentLevel = 40;
            // Only 501 is raised; 500 is left alone and is expected at level 1.
            player.Card(501)!.currentLevel = 3;
        });

        var own = ann.Read(ann.Id, PlayerProperties.StaticInfo)!;
        Assert.Equal(("Ann", 4, 30, 120, null), (own.name, own.level, own.victoryScore, own.trophy, own.clanName));
        Assert.Equal([7, 2], own.abilities!);
        Assert.Equal([IdMapping.GetSpellId(501, 3), IdMapping.GetSpellId(500, 1)], own.minions!);
        Assert.Equal(new SpellId("SunBolt15"), own.cards![0]);
        Assert.Equal((IdMapping.GetSkinIdByBackendSkinId(1), IdMapping.GetSkinIdByBackendSkinId(2)), (own.daySkin, own.nightSkin));
    }

    [Fact]
    public void Chance_decides_who_begins_a_ranked_match_the_time_of_day_the_hands_and_the_bots_hero()
    {
        using var rooms = new RoomFixture();

        var games = Enumerable.Range(0, 12).Select(_ => rooms.BeginAgainstBot(PluginName.StandardMatch)).ToList();

        // The human is 1 and the bot 255. Both must turn up among the twelve matches, so a side
        // that never begins fails the test.
        Assert.Equal([1, 255], games.Select(ann => ann.StaticInfo!.room!.firstToPlay.Id).Distinct().Order());
        Assert.Equal([0, 8], games.Select(ann => ann.Read(RoomProperties.ClockCycle)!.effectiveCycle).Distinct().Order());
        // The first card of the hand stands for the whole hand; at least three different ones, and
        // three different heroes, have to appear.
        Assert.True(games.DistinctBy(ann => ann.Hand[0]).Count() > 2 && games.DistinctBy(ann => ann.Opponent.heroId).Count() > 2);
    }

    [Fact]
    public void The_tutorial_waits_for_its_lessons_passes_over_the_bots_later_turns_and_knows_no_night()
    {
        using var rooms = new RoomFixture();
        // Level 9 and a card of level 5 are set so that the tutorial has something to override:
        // below, hero and cards are expected at level 1.
        var ann = rooms.Connect(player => (player.Onboarding.Step, player.Level, player.Card(SunBolt)!.currentLevel) = (1, 9, 5));
        // The client is held before the gate, so the first 100 seconds pass before the game is
        // ready and the second 100 in the open turn.
        ann.HoldsAt = EMatchmakingStep.GameReady;
        ann.Create(PluginName.FtueMatch);
        rooms.Run(100);
        ann.PassGate();
        rooms.Run(100);

        // The time left is still the full 45,000 and the turn is still 0, so the clock has not run
        // at all.
        Assert.Equivalent(new { timerState = 0, remainingTime = 45_000, turnNumber = 0 }, ann.Read(RoomProperties.TimerState));
        Assert.Equal((1, 5, 0), (ann.Own.level, ann.Mana, ann.Read(RoomProperties.ClockCycle)!.effectiveCycle));
        Assert.Equal(new[] { SunBolt, 1, 3, 57 }.Select(card => IdMapping.GetSpellId(card, 1)), ann.Hand);

        // This costs all 5 mana, which is why 0 is expected in the bot's turn.
        rooms.Send(ann, ann.Card(ann.Hand[0], manaCost: 5));
        rooms.EndTurn(ann);
        rooms.Run(100);
        Assert.Equal((1, 0), (ann.Turn, ann.Mana));

        // The bot's first turn has just lasted 100 seconds without passing; it ends only because
        // the client ends it in the bot's name. The mana is then back at 5.
        rooms.EndTurn(ann, PlayerId.Ai);
        Assert.Equal((2, 5), (ann.Turn, ann.Mana));

        rooms.EndTurn(ann);
        // Turn 3 is the bot's second one and nobody ends it: it has to pass by itself after about
        // 3 seconds, the time RunUntil returns.
        Assert.Equal(3, rooms.RunUntil(() => ann.Turn == 4), 0.11);
        Assert.Equal(0, ann.Read(RoomProperties.ClockCycle)!.effectiveCycle);
    }

    [Fact]
    public void Against_the_bot_the_human_decides_and_speaks_for_both_but_cannot_make_it_give_up()
    {
        using var rooms = new RoomFixture();
        var ann = rooms.BeginAgainstBot("CampaignMatch_1001");
        rooms.Send(ann, new PlayerReadyCommandDto(), PlayerId.Ai);
        rooms.EndTurn(ann);
        rooms.Run(20);
        Assert.True(ann.Read(PlayerId.Ai, PlayerProperties.PlayerReady));
        // What was heard so far is dropped, so that the exact list below holds only what the next
        // two commands cause.
        ann.Forget();

        // The card comes from the bot's deck and is cast by the bot's hero, yet Ann's client sends
        // it.
        var card = ann.Card(ann.Read(PlayerId.Ai, PlayerProperties.Deck)!.ids[0]);
        card.caster = ann.HeroOf(PlayerId.Ai);
        rooms.Send(ann, card, PlayerId.Ai);
        rooms.Send(ann, new ForfeitGameDto(), PlayerId.Ai);
        // The one entry belongs to the card. The forfeit leaves none, and the match goes on, as
        // the kill below still decides it.
        Assert.Equal(["[p255-de p255-ma]"], ann.Heard);

        rooms.Kill(ann, PlayerId.Ai);
        // The bot's fall counts as a victory for Ann and moves her stored stage on from 1001.
        Assert.Equal(1002, rooms.Stored(ann).Matches.CampaignStage);
    }

    /// <param name="results">As "WWL", again and again, for the stages and for the ranked matches.</param>
    private static List<MatchPlan> FirstBattles(GameRules rules, int count, string results, Func<int, bool> isRanked)
    {
        // Ranked matches and stages are counted apart, so each kind runs through the results from
        // their beginning, however the two are mixed.
        var (player, ranked, stages) = (new Player(), 0, 0);
        var matches = player.Matches;
        matches.CampaignStage = rules.Catalogue.Content.campaignStages[0].stage;
        List<MatchPlan> battles = [];
        while (battles.Count < count)
        {
            // The tutorial is step 1 and the battles after it are steps 6, 7, 8 and so on, as in
            // the rows of the first test.
            player.Onboarding.Step = battles.Count == 0 ? 1 : 5 + battles.Count;
            var plugin = battles.Count == 0 ? PluginName.FtueMatch
                : battles.Count <= MatchPlan.TrainingCount ? PluginName.TrainingMatch
                : isRanked(battles.Count) ? PluginName.StandardMatch
                : $"{PluginName.CampaignMatch}_{matches.CampaignStage}";
            var battle = MatchPlan.For(plugin, rules, player)!;
            battles.Add(battle);
            if (battle.IsRanked)
            {
                // The trophies from before the match are kept, because TierMove.Of compares them
                // with the new ones.
                var (before, result) = (matches.Trophies, rules.Settings.result);
                // With "WWL" the ranked matches 0 to 3 read W, W, L, W. A defeat changes nothing
                // up to the safe tier; above it trophyLoss is added as it stands, so the sign
                // comes from the settings.
                matches.Trophies += results[ranked++ % results.Length] == 'W' ? result.trophyWin : matches.Tier > result.safeTier ? result.trophyLoss : 0;
                matches.Tier = TierMove.Of(rules.Settings.tiers, matches.Tier, before, matches.Trophies).Tier;
            }
            else if (battle.CampaignStage is not null && results[stages++ % results.Length] == 'W')
            {
                // The next stage is looked up, not counted, since the numbers jump from one
                // chapter to the next. This takes the first higher one, so the catalogue has to be
                // in ascending order, and it throws after the last stage. A defeat leaves the
                // stage as it is.
                matches.CampaignStage = rules.Catalogue.Content.campaignStages.First(stage => stage.stage > matches.CampaignStage).stage;
            }
        }

        return battles;
    }
}
