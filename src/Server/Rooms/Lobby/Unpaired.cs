namespace Fennow.Server.Rooms.Lobby;

/// <summary>Accounts that have kept another player waiting for a match which never came. For a while they meet only the bot.</summary>
internal sealed class Unpaired(RoomSettings settings, ServerClock clock)
{
    private readonly Dictionary<int, long> until = [];

    public void Add(int account)
    {
        var now = clock.Elapsed;
        foreach (var (other, end) in until)
        {
            if (end <= now)
            {
                until.Remove(other);
            }
        }

        until[account] = now + (settings.unpairedSec * 1000L);
    }

    public bool Has(int account) => until.GetValueOrDefault(account) > clock.Elapsed;
}
