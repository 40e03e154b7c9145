using Microsoft.AspNetCore.Connections;

namespace Fennow.Server.Hosting;

/// <summary>One connection among those that the host can serve at once.</summary>
internal sealed class ConnectionSlot
{
    private readonly ConnectionContext connection;
    private readonly LinkedListNode<ConnectionSlot> node;

    public ConnectionSlot(ConnectionContext connection)
    {
        this.connection = connection;
        node = new LinkedListNode<ConnectionSlot>(this);
    }

    /// <summary>Where it stands among the connections of its address, last when it comes; nowhere before it is let in, and after it has lost its slot.</summary>
    public LinkedList<ConnectionSlot>? Queue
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
