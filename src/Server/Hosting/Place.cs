using Microsoft.AspNetCore.Connections;

namespace Fennow.Server.Hosting;

/// <summary>One connection among those that the host can serve at once.</summary>
internal sealed class Place
{
    private readonly ConnectionContext connection;
    private readonly LinkedListNode<Place> node;

    public Place(ConnectionContext connection)
    {
        this.connection = connection;
        node = new LinkedListNode<Place>(this);
    }

    /// <summary>Where it stands among its home's connections, last when it comes; nowhere before it is let in, and after it has lost its place.</summary>
    public LinkedList<Place>? Row
    {
        get => node.List;
        set
        {
            node.List?.Remove(node);
            value?.AddLast(node);
        }
    }

    public void Close() => connection.Abort();
}
