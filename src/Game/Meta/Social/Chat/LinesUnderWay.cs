namespace Fennow.Game.Meta.Social.Chat;

/// <summary>
/// What the player has said and not heard back. When a connection ends, nobody knows which of it has arrived: the past lines
/// that the next one brings tell.
/// </summary>
internal sealed class LinesUnderWay
{
    private readonly List<string> sent = [];
    private readonly List<string> doubtful = [];

    public void Add(string text) => sent.Add(text);

    /// <summary>The connection on which they were sent is gone.</summary>
    public void Doubt()
    {
        doubtful.AddRange(sent);
        sent.Clear();
    }

    /// <summary>The chat has taken or refused this one.</summary>
    public void Settle(string text) => Settle(sent, text);

    /// <summary>One of the player's is among the past lines.</summary>
    public void Find(string text) => Settle(doubtful, text);

    /// <summary>Once all past lines are there.</summary>
    public string[] TakeLost()
    {
        string[] lost = [.. doubtful];
        doubtful.Clear();
        return lost;
    }

    /// <summary>They come back in their order, but the word filter may have changed them.</summary>
    private static void Settle(List<string> lines, string text)
    {
        if (!lines.Remove(text) && lines.Count > 0)
        {
            lines.RemoveAt(0);
        }
    }
}
