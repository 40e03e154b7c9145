namespace Fennow.Server.Rooms;

/// <summary>The way to one client. No call may wait, nor call back into the service.</summary>
internal interface IPeerConnection
{
    void Send(byte[] message);

    /// <summary>Ends the connection behind what was sent.</summary>
    void Close();
}
