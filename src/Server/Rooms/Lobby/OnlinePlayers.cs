namespace Fennow.Server.Rooms.Lobby;

/// <summary>Counts who is online. A player with the game open is connected to the pushes, and for a match also to the rooms.</summary>
internal sealed class OnlinePlayers
{
    private readonly Lock changing = new();
    private readonly Dictionary<int, int> connections = [];

    public int Count
    {
        get
        {
            lock (changing)
            {
                return connections.Count;
            }
        }
    }

    public void Connect(int account)
    {
        lock (changing)
        {
            connections[account] = connections.GetValueOrDefault(account) + 1;
        }
    }

    public void Disconnect(int account)
    {
        lock (changing)
        {
            if (--connections[account] == 0)
            {
                connections.Remove(account);
            }
        }
    }
}
