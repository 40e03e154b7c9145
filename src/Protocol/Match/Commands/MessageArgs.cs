using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.Commands;

/// <summary>The header of every command.</summary>
[MessagePackObject]
public sealed class MessageArgs
{
    /// <summary>The number of the event in its room; commands that skip the queue carry 0.</summary>
    [Key(0)] public long id;

    [Key(1)] public bool success;

    /// <summary>On whose behalf the command is given.</summary>
    [Key(2)] public PlayerId owner;
}
