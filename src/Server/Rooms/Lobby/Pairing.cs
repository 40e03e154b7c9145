namespace Fennow.Server.Rooms.Lobby;

/// <summary>
/// Who meets whom in a ranked match:
/// <list type="bullet">
/// <item>Nobody meets a game of another version, or who has lately kept another player waiting.</item>
/// <item>Friends meet, and before all others: who has friends leaves strangers alone when he has just begun to search.</item>
/// <item>Strangers meet as long as few players are online. Among more, each must pass the other's filter.</item>
/// </list>
/// Friends come first because anybody can make accounts that search and then keep silent. Friendship is all that a stranger
/// cannot make alone.
/// </summary>
internal sealed class Pairing(LobbySettings settings, OnlinePlayers online, Unpaired unpaired)
{
    /// <param name="waiting">Who has waited longest is the first.</param>
    /// <returns>A friend, or else who has waited longest; nothing when the seeker may meet none of them.</returns>
    public Seeker? Choose(Seeker seeker, IEnumerable<Seeker> waiting) =>
        waiting.Where(other => MayMeet(seeker, other)).MaxBy(other => AreFriends(seeker, other));

    private bool MayMeet(Seeker one, Seeker other) =>
        one.Peer.GameVersion == other.Peer.GameVersion
        && !unpaired.Has(one.Peer.Account) && !unpaired.Has(other.Peer.Account)
        && (AreFriends(one, other) || (TakesStrangers(one) && TakesStrangers(other) && AreEqual(one, other)));

    private static bool AreFriends(Seeker one, Seeker other) => one.Contestant.Friends.Contains(other.Peer.Account);

    private static bool TakesStrangers(Seeker seeker) => !seeker.HasJustBegun || seeker.Contestant.Friends.Count == 0;

    private bool AreEqual(Seeker one, Seeker other) => online.Count <= settings.fewPlayers || (Suits(one, other) && Suits(other, one));

    /// <summary>A filter looks for players like its own, so it must let that one pass too: nobody can pick the weaker.</summary>
    private static bool Suits(Seeker one, Seeker other) =>
        one.Filter is not { } filter || (filter.Passes(one.Contestant.Player) && filter.Passes(other.Contestant.Player));
}
