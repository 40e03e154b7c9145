namespace Fennow.Game.Meta.Social.Clans;

/// <summary>A line of the clan's conversation.</summary>
public sealed record ChatMessage(long SenderID, string Username, string Message, bool IsCurrentUser);
