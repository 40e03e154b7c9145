namespace Fennow.Game.Meta.Social.Chat;

/// <summary>
/// What the player has said and not heard back. When a connection ends, nobody knows which of it has arrived: the past lines
/// that the next one brings tell.
/// </summary>
internal sealed class LinesUnderWay
{
    private readonly List<string> sent = [];
    private readonly List<string> doubtful = [];
    private long newestBefore;

    public void Add(string text) => sent.Add(text);

    /// <summary>The connection on which they were sent is gone.</summary>
    /// <param name="newest">The number of the last line that it has brought.</param>
    public void Doubt(long newest)
    {
        // A connection that ends before it brings the past lines knows less than the one before.
        newestBefore = Math.Max(newestBefore, newest);
        doubtful.AddRange(sent);
        sent.Clear();
    }

    /// <summary>The chat has taken or refused this one.</summary>
    public void Settle(string text) => Settle(sent, text);

    /// <summary>One of the player's is among the past lines. There may be older ones too: the channel may have been joined anew.</summary>
    public void Find(string text, long number)
    {
        if (number > newestBefore)
        {
            Settle(doubtful, text);
        }
    }

    /// <summary>Once all past lines are there.</summary>
    public string[] TakeLost()
    {
        string[] lost = [.. doubtful];
        doubtful.Clear();
        newestBefore = 0;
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
