/*
 * Checks the balancing module in a game that has run up to the menu, since its tables are fetched
 * from the services during the start. A test that needs a table of its own goes through
 * StartedWith, which sets the answer of one route before the start. The tests then ask the module
 * through the Balancing property.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions.Balancing;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Definitions;

public sealed class GameBalancingTests
{
    private static IGameBalancingModule Balancing => GameEngine.Module<IGameBalancingModule>();

    [Fact]
    public void Rarer_cards_stand_higher_on_the_common_scale()
    {
        using var game = RunningGame.InMenu();

        Assert.Equal((5, -1), (Balancing.ConvertLevelForRarity(ERarity.Rare, 2), Balancing.ConvertLevelForRarity(ERarity.Undetermined, 2)));
        Assert.Equal((6, 15), (Balancing.GetMaxLevelForRarity(ERarity.Legendary), Balancing.GetMaxLevelForRarity(ERarity.Undetermined)));
        // The reward is that of the converted level, 5, and the chart is the row after it, 6. At
        // the highest level there is no row after it, hence the null for a legendary card of level
        // 6.
        Assert.Equal((6, 5), (Balancing.GetCardChartForLevel(2, ERarity.Rare)?.level, Balancing.GetCardRewardForLevel(2, ERarity.Rare)?.level));
        Assert.Equal((3, 2), (Balancing.GetUserChartForLevel(2)?.level, Balancing.GetUserRewardForLevel(2)?.level));
        Assert.Null(Balancing.GetCardChartForLevel(6, ERarity.Legendary));
    }

    [Fact]
    public void Prices_and_chests_are_those_of_the_services()
    {
        using var game = RunningGame.InMenu("""{"abilityPrices": [3, 7, 7, 7, 7, 7, 7, 7, 7, 9]}""");

        // A count of n reads entry n - 2 of the price list: 2 gives 3, and 11 gives the tenth
        // price, 9. A count of 1, or one past the list such as 12, costs 0.
        Assert.Equal([0, 3, 7, 9, 0], new[] { 1, 2, 3, 11, 12 }.Select(Balancing.GetAbilityCostForAbilityCount));
        Assert.True(Balancing.GetChestStatsByTier(ChestSubtype.RARE, 1)?.totalCards > Balancing.GetChestStatsByTier(ChestSubtype.COMMON, 1)?.totalCards);
        Assert.Null(Balancing.GetChestStatsByTier(ChestSubtype.RARE, 21));
    }

    /// <summary>
    /// A maxTrophy of -1 sets no upper limit, so 99999 is in tier 3. The buffer lowers the start of
    /// that tier to 400 - 10 = 390, which tier 2 holds as well; the higher tier wins.
    /// </summary>
    [Theory]
    [InlineData(400, false, 3)]
    [InlineData(390, false, 2)]
    [InlineData(390, true, 3)]
    [InlineData(389, true, 2)]
    [InlineData(99999, false, 3)]
    [InlineData(10, false, 1)]
    public void Trophies_belong_to_the_first_tier_that_holds_them(int trophies, bool withBuffer, int tier)
    {
        using var game = StartedWith("/game/tiers", """
            {"matchTiersByTier": {
              "3": {"tier": 3, "minTrophy": 400, "maxTrophy": -1, "demotionBuffer": 10},
              "2": {"tier": 2, "minTrophy": 100, "maxTrophy": 399}}}
            """);

        Assert.Equal(tier, Balancing.GetTierForTrophies(trophies, withBuffer));
    }

    [Fact]
    public void The_matchmaking_rule_goes_by_tier_and_by_the_players_online()
    {
        using var game = StartedWith("/api/matchmaking", """
            {"tiers": {
              "-1": [{"onlinePlayers": 100, "timeOut": 2}, {"onlinePlayers": 0, "timeOut": 1}, {"onlinePlayers": 500, "timeOut": 3}],
              "2": [{"onlinePlayers": 0, "timeOut": 9, "botEnabled": true, "emptyRoomTTL": 77}]}}
            """);

        // tier1 has no rows of its own and takes those under -1, whose order does not matter. A
        // row applies once more players are online than it names, so 100 still gives the row of 0
        // and 101 that of 100.
        Assert.Equal([1, 1, 2, 3], new[] { 0, 100, 101, 501 }.Select(online => Balancing.GetMatchmakingRules(new TierId("tier1"), online).TimeOut));
        Assert.Equal(
            "MaxTrophies: 0, MaxIteration: 0, TrophyRange: 0, IterationDuration: 0, TimeOut: 9, GracePeriod: 0, WaitBeforeBot: 0, "
            + "BotEnabled: True, LowerTrophyBound: 0, UpperTrophyBound: 239, JoinTimeout: 0, TimeBetweenTries: 0",
            Balancing.GetMatchmakingRules(new TierId("tier2"), 501).ToString());
    }

    [Fact]
    public void A_table_without_a_stamp_is_not_asked_for()
    {
        // There is no stamp for the ability prices here, so they are not requested and a cost
        // comes out as 0.
        using var game = StartedWith("/balancing/modification", """
            {"progressionChartLastModified": 1, "progressionRewardLastModified": 1, "chestConfigLastModified": 1,
             "chestStatsLastModified": 1, "tiersLastModified": 1}
            """);

        Assert.DoesNotContain(game.Proxy.Requests, request => request.EndsWith("/abilities/costs"));
        Assert.Equal((0, 20), (Balancing.GetAbilityCostForAbilityCount(2), Balancing.AllTiers().Count));
    }

    private static RunningGame StartedWith(string route, string answer)
    {
        // The answer has to be in place before RunToMenu, which is when it is fetched. The caller
        // disposes the game.
        var game = new RunningGame();
        game.Proxy.Answer(route, 200, answer);
        game.RunToMenu();
        return game;
    }
}
