namespace Fennow.Game.Match.Protocol.Client;

/// <summary>
/// One connection to the real-time service, which carries whole messages in order. It can be given messages at once,
/// while it still opens. Disposing of it ends it behind what was sent.
/// </summary>
public interface IRealtimeConnection : IDisposable
{
    /// <summary>Whether it broke or never opened, and all that came before has been taken.</summary>
    bool HasEnded { get; }

    void Send(byte[] message);

    /// <summary>Takes the next message that has arrived, if there is one.</summary>
    byte[]? Receive();
}
