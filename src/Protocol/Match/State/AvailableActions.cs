using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>What the entities of a player may still do this turn.</summary>
[MessagePackObject]
public sealed class AvailableActions
{
    [Key(0)] public AvailableAction[]? entries;
}
