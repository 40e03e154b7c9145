namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// Who meets whom in a ranked match:
/// <list type="number">
/// <item>Nobody meets a game of another version, or somebody who has lately kept another player waiting.</item>
/// <item>Friends suit each other. So do strangers while few play; among more, each must pass the other's filter.</item>
/// <item>Friends come first, then who has played a match to its end, then newcomers. A search that has just begun takes
/// only the best of these that its player can hope for: two who press at the same moment find each other, whoever else is there.</item>
/// </list>
/// The third rule is against strangers whose accounts search and then keep silent. Anybody can make such accounts, and can
/// have them play; only friendship cannot be made alone.
/// </summary>
/// <param name="countPlayers">Those who search or play.</param>
internal sealed class Pairing(LobbySettings settings, Unpaired unpaired, Func<int> countPlayers)
{
    private enum Closeness
    {
        Newcomer,
        HasPlayed,
        Friend,
    }

    /// <param name="waiting">Who has waited longest is the first.</param>
    /// <returns>Nothing when the seeker can meet none of them.</returns>
    public Seeker? Choose(Seeker seeker, IEnumerable<Seeker> waiting) =>
        waiting.Where(other => CanMeet(seeker, other)).MaxBy(other => ClosenessOf(seeker, other));

    private bool CanMeet(Seeker one, Seeker other) =>
        one.Peer.GameVersion == other.Peer.GameVersion && !unpaired.Has(one.Peer.Account) && !unpaired.Has(other.Peer.Account)
        && Accepts(one, other) && Accepts(other, one)
        && (ClosenessOf(one, other) == Closeness.Friend || countPlayers() <= settings.fewPlayers || (Suits(one, other) && Suits(other, one)));

    private static bool Accepts(Seeker seeker, Seeker other) => !seeker.HasJustBegun || ClosenessOf(seeker, other) >= BestFor(seeker.Contestant);

    private static Closeness BestFor(Contestant player) =>
        player.Friends.Count > 0 ? Closeness.Friend : player.HasPlayed ? Closeness.HasPlayed : Closeness.Newcomer;

    private static Closeness ClosenessOf(Seeker seeker, Seeker other) =>
        seeker.Contestant.Friends.Contains(other.Peer.Account) ? Closeness.Friend : other.Contestant.HasPlayed ? Closeness.HasPlayed : Closeness.Newcomer;

    /// <summary>A filter looks for players like its own, so it must let that one pass too: nobody can pick the weaker.</summary>
    private static bool Suits(Seeker seeker, Seeker other) =>
        seeker.Filter is not { } filter || (filter.Passes(seeker.Contestant.Player) && filter.Passes(other.Contestant.Player));
}
