using Fennow.Server.Matches;

namespace Fennow.Server.Rooms;

/// <summary>Has finished matches credited, on other threads so that no room waits, and again until it succeeds.</summary>
internal sealed class Settlements(Func<MatchEnd, Task> settle, Action<string> log)
{
    private const int FirstPauseMs = 1000;
    private const int LongestPauseMs = 60_000;

    private readonly List<Settlement> open = [];

    public int Count => open.Count;

    /// <summary>Ends when the attempts that are under way have ended.</summary>
    public Task Running => open.Count == 0 ? Task.CompletedTask : Task.WhenAll(open.Select(settlement => settlement.Attempt).OfType<Task>());

    /// <summary>The first attempt comes with the next <see cref="Advance"/>.</summary>
    /// <returns>Ends when the match is credited for good.</returns>
    public Task Add(MatchEnd match)
    {
        open.Add(new Settlement(match));
        return open[^1].Stored;
    }

    /// <summary>The account has begun another search. A push names no match, so the game would take it for the new one's.</summary>
    public void KeepQuietFor(int account)
    {
        foreach (var settlement in open)
        {
            var match = settlement.Match;
            settlement.Match = match with { Players = [.. match.Players.Select(side => side.Id == account ? side with { HasMovedOn = true } : side)] };
        }
    }

    public void Advance(long now)
    {
        foreach (var settlement in open)
        {
            if (settlement.HasFailed)
            {
                settlement.PauseFrom(now);
            }

            if (settlement.Attempt is null && now >= settlement.DueAt)
            {
                Begin(settlement);
            }
        }

        open.RemoveAll(static settlement => settlement.Attempt is { IsCompleted: true } && settlement.IsPaid);
    }

    /// <summary>Before the services stop: one more attempt for all that wait, due or not.</summary>
    public void Hurry() => open.FindAll(settlement => settlement.Attempt is null || settlement.HasFailed).ForEach(Begin);

    private void Begin(Settlement settlement)
    {
        var match = settlement.Match;
        settlement.Attempt = Task.Run(async () =>
        {
            try
            {
                await settle(match);
                settlement.Succeed();
            }
            catch (Exception failure)
            {
                log($"Settling a match of {match.Plugin} failed and is tried again: {failure}");
            }
        });
    }

    private sealed class Settlement(MatchEnd match)
    {
        private readonly TaskCompletionSource stored = new(TaskCreationOptions.RunContinuationsAsynchronously);
        private int pauseMs = FirstPauseMs;

        public MatchEnd Match { get; set; } = match;

        public Task? Attempt { get; set; }

        public Task Stored => stored.Task;

        public bool IsPaid => stored.Task.IsCompleted;

        public bool HasFailed => Attempt is { IsCompleted: true } && !IsPaid;

        public long DueAt { get; private set; }

        public void Succeed() => stored.SetResult();

        public void PauseFrom(long now)
        {
            (Attempt, DueAt) = (null, now + pauseMs);
            pauseMs = Math.Min(pauseMs * 2, LongestPauseMs);
        }
    }
}
