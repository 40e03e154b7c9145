namespace Fennow.ContentBuilder.Painting;

/// <summary>Random numbers for painters: the same seed gives the same image on every machine.</summary>
public sealed class PainterRandom(int seed)
{
    private long state = seed * 7919L + 17;

    /// <summary>The next number from 0 to 1.</summary>
    public float Next()
    {
        state = state * 16807 % 2147483647;
        return state / 2147483647f;
    }
}
