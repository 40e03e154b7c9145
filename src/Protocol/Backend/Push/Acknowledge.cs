namespace Fennow.Protocol.Backend.Push;

/// <summary>Tells that a message has arrived.</summary>
public sealed class Acknowledge;
