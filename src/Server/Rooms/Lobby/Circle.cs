namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// Whom a player would rather meet. Anybody can make any number of accounts, have them search, and have them play: friendship
/// is the only thing that a stranger cannot make alone.
/// </summary>
internal sealed record Circle(bool HasPlayed, IReadOnlySet<int> Friends)
{
    public Closeness ClosenessOf(int other, bool hasPlayed) =>
        Friends.Contains(other) ? Closeness.Friend : hasPlayed ? Closeness.Regular : Closeness.Newcomer;
}
