namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// Whom a search waits for. Anybody can make any number of accounts on an open host, and have them search or only be there:
/// so friends, and those who have played a match to its end, come before newcomers.
/// </summary>
/// <param name="Friends">Accounts, those of the same clan among them.</param>
internal sealed record Circle(bool HasPlayed, IReadOnlySet<int> Friends)
{
    /// <summary>Whether the other is met before newcomers are.</summary>
    public bool Prefers(int other, bool hasPlayed) => hasPlayed || Friends.Contains(other);

    /// <summary>Whether it is worth waiting that the other might join. Newcomers wait for each other: it is a host's first evening.</summary>
    public bool CountsOn(OnlinePlayer other) => !HasPlayed || Prefers(other.Account, other.HasPlayed);
}
