namespace Fennow.Server.Chat;

public sealed class ChatSettings
{
    /// <summary>So many lines a player may send in <see cref="burstSeconds"/>; further ones are dropped.</summary>
    public int burstLines;
    public int burstSeconds;

    /// <summary>What no name, description or line may hold as a word of its own.</summary>
    public string[] filteredWords = [];
}
