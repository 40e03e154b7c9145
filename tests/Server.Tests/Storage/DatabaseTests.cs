/*
 * Checks that a change to the database counts whole or not at all, also for the players held in
 * memory. Changes go in through ChangeAsync, which answers with a refusal, fails with the
 * exception thrown inside, or succeeds. Later reads and changes show what has remained.
 */
using Fennow.Server.Hosting;
using Fennow.Server.Players;

namespace Fennow.Server.Tests.Storage;

public sealed class DatabaseTests
{
    [Fact]
    public async Task Changes_that_are_written_together_are_undone_each_by_itself()
    {
        await using var services = await TestServices.StartAsync();
        var database = services.Services.Database;
        var player = (await services.JoinAsync()).Id;
        List<int> told = [];
        // Holds the first change back until the four others are waiting behind it, so that they
        // can be written in one go.
        using var goOn = new ManualResetEventSlim();
        var first = database.ChangeAsync<Player>(_ =>
        {
            goOn.Wait();
            return default;
        });

        // One change is refused and one throws, each between others that succeed, so undoing too
        // much or too little shows in the sum.
        Task<Answer<Player>>[] changes = [Add(1), Add(10, Refusal.Forbidden), Add(100, failure: new InvalidOperationException("Lost")), Add(1000)];
        goOn.Set();
        await first;

        Assert.Null((await changes[0]).Refusal);
        Assert.Equal(Refusal.Forbidden, (await changes[1]).Refusal);
        Assert.Equal("Lost", (await Assert.ThrowsAsync<InvalidOperationException>(() => changes[2])).Message);
        Assert.Null((await changes[3]).Refusal);
        Assert.Equal([1, 1000], told);
        // 1 + 1000: the 10 and the 100 are gone, though they were added before their change
        // failed.
        Assert.Equal(1001, database.Read(state => state.Player(player)!.Matches.Trophies));

        // Changes the player and registers the callback before it refuses or throws. There is thus
        // something to undo, and a callback that must not run.
        Task<Answer<Player>> Add(int trophies, Refusal? refusal = null, Exception? failure = null) => database.ChangeAsync<Player>(state =>
        {
            state.Player(player)!.Matches.Trophies += trophies;
            state.AfterCommit(() => told.Add(trophies));
            return failure is null ? new(null, refusal) : throw failure;
        });
    }

    [Fact]
    public async Task A_player_whose_change_could_not_be_stored_whole_is_as_before_for_the_next()
    {
        await using var services = await TestServices.StartAsync();
        var database = services.Services.Database;
        var (one, other) = ((await services.JoinAsync()).Id, (await services.JoinAsync()).Id);

        await Assert.ThrowsAnyAsync<Exception>(() => database.ChangeAsync<Player>(state =>
        {
            state.Player(one)!.Matches.Trophies = 7;
            // A player without a name can't be stored, which fails the change after the trophies
            // of the other were already set.
            state.Player(other)!.Name = null!;
            return default;
        }));

        // Starts at a number that the test does not expect, so a change that did not run can't
        // pass for a correct one.
        var trophies = -1;
        await database.ChangeAsync<Player>(state =>
        {
            trophies = state.Player(one)!.Matches.Trophies;
            return default;
        });
        Assert.Equal(0, trophies);
    }
}
