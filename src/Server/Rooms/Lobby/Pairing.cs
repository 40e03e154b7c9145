namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// Who meets whom in a ranked match:
/// <list type="bullet">
/// <item>Nobody meets a game of another version, or who has lately kept another player waiting.</item>
/// <item>Friends may always meet. So may strangers while few play; among more, each must pass the other's filter.</item>
/// <item>Friends come first, then who has finished a match, then newcomers. A search that has just begun takes only the
/// best that its player can hope for, so that two who press at the same moment find each other.</item>
/// </list>
/// The last rule is there because anybody can make accounts that search and then keep silent, and can have them play a match.
/// Friendship is all that a stranger cannot make alone.
/// </summary>
/// <param name="countPlayers">Those who search or play.</param>
internal sealed class Pairing(LobbySettings settings, Unpaired unpaired, Func<int> countPlayers)
{
    private enum Closeness
    {
        Newcomer,
        Regular,
        Friend,
    }

    /// <param name="waiting">Who has waited longest is the first.</param>
    /// <returns>Nothing when the seeker may meet none of them.</returns>
    public Seeker? Choose(Seeker seeker, IEnumerable<Seeker> waiting) =>
        waiting.Where(other => MayMeet(seeker, other)).MaxBy(other => ClosenessOf(other, seeker));

    private bool MayMeet(Seeker one, Seeker other) =>
        one.Peer.GameVersion == other.Peer.GameVersion
        && !unpaired.Has(one.Peer.Account) && !unpaired.Has(other.Peer.Account)
        && Takes(one, other) && Takes(other, one)
        && (ClosenessOf(other, one) == Closeness.Friend || countPlayers() <= settings.fewPlayers || (Suits(one, other) && Suits(other, one)));

    private static bool Takes(Seeker seeker, Seeker other) => !seeker.HasJustBegun || ClosenessOf(other, seeker) >= BestFor(seeker.Contestant);

    private static Closeness BestFor(Contestant player) =>
        player.Friends.Count > 0 ? Closeness.Friend : player.HasPlayed ? Closeness.Regular : Closeness.Newcomer;

    private static Closeness ClosenessOf(Seeker other, Seeker seeker) =>
        seeker.Contestant.Friends.Contains(other.Peer.Account) ? Closeness.Friend : other.Contestant.HasPlayed ? Closeness.Regular : Closeness.Newcomer;

    /// <summary>A filter looks for players like its own, so it must let that one pass too: nobody can pick the weaker.</summary>
    private static bool Suits(Seeker seeker, Seeker other) =>
        seeker.Filter is not { } filter || (filter.Passes(seeker.Contestant.Player) && filter.Passes(other.Contestant.Player));
}
