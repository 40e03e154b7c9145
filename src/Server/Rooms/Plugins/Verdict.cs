namespace Fennow.Server.Rooms.Plugins;

/// <summary>What becomes of a client's event.</summary>
internal enum Verdict
{
    /// <summary>It has changed nothing.</summary>
    Dropped,

    /// <summary>It is meant for the room alone: a client would fail on it.</summary>
    Taken,

    /// <summary>The other client runs it too.</summary>
    Relayed,
}
