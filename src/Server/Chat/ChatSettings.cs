namespace Fennow.Server.Chat;

public sealed class ChatSettings
{
    /// <summary>So many lines a player may send in <see cref="burstSeconds"/>; further ones are dropped.</summary>
    public int burstLines;
    public int burstSeconds;

    /// <summary>Of every kind. A connection that sends more is closed; what it has not sent in the last ten seconds it may send at once.</summary>
    public int messagesPerSecond;

    /// <summary>What no name, description or line may hold as a word of its own.</summary>
    public string[] filteredWords = [];
}
