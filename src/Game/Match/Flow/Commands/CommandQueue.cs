using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Match.Flow.Commands;

public sealed record CommandQueueEntry(GameEventCode Code, BaseCommandDto Dto, QueueId Id);

/// <summary>The commands that have not run to their end, the running one first. No identifier is given twice.</summary>
public sealed class CommandQueue : ICommandQueue
{
    private readonly Queue<CommandQueueEntry> queue = [];
    private int nextId;
    private int commandCount;

    public int Count => queue.Count;

    /// <summary>Whether it holds more than pings and emotes, which change nothing.</summary>
    public bool HasCommand => commandCount > 0;

    public CommandQueueEntry Head => queue.Peek();

    public QueueId Last => new(nextId - 1);

    public QueueId Push(GameEventCode code, BaseCommandDto dto)
    {
        var id = new QueueId(nextId++);
        queue.Enqueue(new CommandQueueEntry(code, dto, id));
        commandCount += code.Queue ? 1 : 0;
        return id;
    }

    public void PopHead() => commandCount -= queue.Dequeue().Code.Queue ? 1 : 0;

    /// <summary>The identifiers in the queue are always the last ones given.</summary>
    public bool Contains(QueueId id) => id.Id >= nextId - Count && id.Id < nextId;

    public void Clear()
    {
        queue.Clear();
        commandCount = 0;
    }
}
