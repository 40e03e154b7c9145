namespace Fennow.ContentBuilder.Sounds;

/// <summary>Random numbers that are always the same: seeded by a name and a number.</summary>
internal sealed class SoundRandom
{
    private ulong state = 14695981039346656037UL;

    public SoundRandom(string name, int number)
    {
        foreach (var letter in name)
        {
            state = (state ^ letter) * 1099511628211UL;
        }

        state += (ulong)number * 0xD1342543DE82EF95UL;
    }

    /// <summary>Between -1 and 1.</summary>
    public double Next()
    {
        state += 0x9E3779B97F4A7C15UL;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9UL;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
        return (long)(mixed ^ (mixed >> 31)) / 9223372036854775808.0;
    }
}
