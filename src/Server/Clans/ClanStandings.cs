using Fennow.Protocol.Backend.Social;
using Fennow.Server.Players;
using Fennow.Server.Storage;

namespace Fennow.Server.Clans;

/// <summary>
/// What its members' trophies make of a clan: its average, and its way to the objective that wins each of them a chest.
/// </summary>
internal sealed class ClanStandings(ClanSettings settings, ServerClock clock, Database database, ClanNews news)
{
    private static readonly TimeSpan calendarPause = TimeSpan.FromSeconds(1);

    private readonly ClanCalendar calendar = new(settings);

    private long Period => calendar.PeriodAt(clock.Milliseconds);

    /// <summary>Whether the stored trophies and contributions still count: a period is over before its end is written down.</summary>
    public bool IsCurrent(Clan clan) => clan.Period == Period;

    /// <summary>To be called after every change of the members or their trophies.</summary>
    public void Recount(Transaction state, Clan clan)
    {
        var members = Member.AllOf(state, clan.Id);
        var average = (int)Math.Round(members.Average(member => member.Trophies), MidpointRounding.AwayFromZero);
        state.Execute("UPDATE clans SET size = $1, average = $2 WHERE id = $0", clan.Id, members.Count, average);
        if (average != clan.Average)
        {
            news.TellAll(state, clan.Id, new GuildLeaderboardUpdateDto { id = clan.Id, avgRankingPoints = average });
        }
    }

    /// <param name="change">Of the player's trophies, which his document has already.</param>
    public void CountMatch(Transaction state, Player player, int change)
    {
        if (change == 0 || Clan.Of(state, player.Id) is not { } clan)
        {
            return;
        }

        Profile.Write(state, player);
        Recount(state, clan);
        if (change > 0 && Counts(Member.Find(state, player.Id)!))
        {
            Contribute(state, IsCurrent(clan) ? clan : BeginAnew(state, clan), player.Id, change);
        }
    }

    /// <summary>Lets the members who are playing see their objective begin anew.</summary>
    public async Task FollowCalendarAsync(Action<string> log, CancellationToken stop)
    {
        var known = Period;
        while (!stop.IsCancellationRequested)
        {
            await Task.Delay(calendarPause, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (known != Period)
            {
                known = Period;
                await BeginAllAnewAsync(log);
            }
        }
    }

    private async Task BeginAllAnewAsync(Action<string> log)
    {
        try
        {
            // One change for each, so that other requests get their turn in between.
            foreach (var due in database.Read(state => Clan.Select(state, "WHERE period != $0 AND trophies > 0", Period)))
            {
                await database.ChangeAsync<Clan>(state => Clan.Find(state, due.Id) is { } clan && !IsCurrent(clan) ? BeginAnew(state, clan) : due);
            }
        }
        catch (Exception failure)
        {
            log($"The clans were not told of their new objective: {failure}");
        }
    }

    private bool Counts(Member member) => !clock.IsToCome(member.CountsFrom, settings.ObjectiveUnlock);

    private Clan BeginAnew(Transaction state, Clan clan)
    {
        var fresh = clan with { Trophies = 0, Period = Period };
        state.Execute("UPDATE clans SET trophies = 0, period = $1 WHERE id = $0", clan.Id, fresh.Period);
        state.Execute("UPDATE members SET contribution = 0 WHERE clan = $0", clan.Id);
        if (clan.Trophies > 0)
        {
            news.TellAll(state, clan.Id, new GuildObjectiveUpdatedDto());
        }

        return fresh;
    }

    private void Contribute(Transaction state, Clan clan, int player, int gain)
    {
        var counted = Math.Min(gain, settings.guildObjective - clan.Trophies);
        if (counted <= 0)
        {
            return;
        }

        var trophies = clan.Trophies + counted;
        state.Execute("UPDATE clans SET trophies = $1 WHERE id = $0", clan.Id, trophies);
        state.Execute("UPDATE members SET contribution = contribution + $1 WHERE player = $0", player, counted);
        news.TellAll(state, clan.Id, new GuildObjectiveUpdatedDto { trophies = trophies });
        if (trophies < settings.guildObjective)
        {
            return;
        }

        foreach (var member in Member.AllOf(state, clan.Id).Where(Counts))
        {
            if (ClanChests.TryGive(state, member.Id, Period))
            {
                news.Tell(state, member.Id, new GuildChestAddedEventDto { guildChest = true });
            }
        }
    }
}
