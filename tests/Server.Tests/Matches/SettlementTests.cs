/*
 * Drives a Settlements queue by hand on an invented clock, with a store that throws on its first
 * two calls, and checks when the calls come.
 */
using Fennow.Protocol.Match;
using Fennow.Server.Matches;
using Fennow.Server.Rooms;

namespace Fennow.Server.Tests.Matches;

public class SettlementTests
{
    [Fact]
    public async Task A_settlement_that_fails_is_tried_again_after_growing_pauses_until_it_succeeds()
    {
        List<long> attempts = [];
        List<string> log = [];
        var now = 0L;
        var settlements = new Settlements(
            _ =>
            {
                attempts.Add(now);
                return attempts.Count < 3 ? throw new IOException("The disk is full.") : Task.CompletedTask;
            },
            log.Add);

        var stored = settlements.Add(new MatchEnd("room", PluginName.StandardMatch, EEndGameCondition.Forfeit, 1001, [new(1001, 1)]));
        for (; now < 20_000; now += 100)
        {
            // Checked before Advance, so the success at 3200 shows from the pass at 3300 on, and
            // no fourth call may follow up to the end.
            Assert.Equal(attempts.Count == 3, stored.IsCompleted);
            settlements.Advance(now);
            await settlements.Running;
        }

        Assert.Equal([0, 1100, 3200], attempts);
        Assert.Equal((2, 0), (log.Count, settlements.Count));
    }
}
