namespace Fennow.Game.Meta.Social.Clans;

/// <summary>A line of the clan's conversation.</summary>
/// <param name="Number">Each line of a clan has a higher one than those before it, whenever it is fetched.</param>
public sealed record ChatMessage(long Number, long SenderID, string Username, string Message, bool IsCurrentUser);
