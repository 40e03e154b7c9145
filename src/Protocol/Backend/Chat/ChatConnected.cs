namespace Fennow.Protocol.Backend.Chat;

/// <summary>The chat knows who is there.</summary>
public sealed class ChatConnected;
