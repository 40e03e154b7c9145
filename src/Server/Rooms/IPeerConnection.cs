namespace Fennow.Server.Rooms;

/// <summary>The way to one client. No call may wait, nor call back into the service.</summary>
internal interface IPeerConnection
{
    /// <summary>Completes when the connection is gone, soon after <see cref="Close"/> at the latest.</summary>
    Task Ended { get; }

    void Send(byte[] message);

    /// <summary>Ends the connection behind what was sent.</summary>
    void Close();
}
