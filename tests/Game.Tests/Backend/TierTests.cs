/*
 * Checks how trophy totals move a player between tiers, which prompts follow and what survives a
 * restart. Totals are either handed to the account module directly or fetched from the service,
 * and tier, total and prompt flags are then read back.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Backend;

public sealed class TierTests
{
    /// <summary>
    /// Going up needs 60 for tier 2, but going down has some slack: from 240, a fall to 210 keeps
    /// tier 3 and 209 loses it. A demotion also clears the promotion prompt.
    /// </summary>
    [Theory]
    [InlineData(new[] { 59 }, 1, 59, false, false)]
    [InlineData(new[] { 60 }, 2, 60, true, false)]
    [InlineData(new[] { 60, 0 }, 2, 0, true, false)]
    [InlineData(new[] { 240, 210 }, 3, 210, true, false)]
    [InlineData(new[] { 240, 209 }, 2, 209, false, true)]
    [InlineData(new[] { 2090, 2120 }, 10, 2120, true, false)]
    public void Trophies_move_the_player_through_the_tiers(int[] totals, int tier, int trophies, bool isPromoted, bool isDemoted)
    {
        using var game = RunningGame.InMenu();
        var account = GameEngine.Module<IAccountModule>();
        var updates = 0;
        AccountModule.updateTier.AddListener(() => updates++);

        Array.ForEach(totals, account.UpdateUserTrophies);

        // updateTier fires once per total, even when the tier stays the same, as from 60 to 0.
        Assert.Equal((tier, trophies, totals.Length), (account.CurrentTier, account.UserTrophies, updates));
        Assert.Equal((isPromoted, isDemoted), (account.ShowTierUnlockPrompt, account.ShowTierDemotePrompt));
        game.Restart();
        Assert.Equal(isPromoted, GameEngine.Module<IAccountModule>().AnimateTierPromptUnlocking);
    }

    [Fact]
    public void A_fetched_total_demotes_too()
    {
        using var game = RunningGame.InMenu();
        var account = GameEngine.Module<IAccountModule>();
        account.UpdateUserTrophies(300);

        game.Await(account.GetUserTrophies());

        // The 300 was set in the game alone; the service answers 0, which replaces it.
        Assert.Equal((1, 0, true), (account.CurrentTier, account.UserTrophies, account.ShowTierDemotePrompt));
    }
}
