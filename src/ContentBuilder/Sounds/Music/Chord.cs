namespace Fennow.ContentBuilder.Sounds.Music;

/// <summary>A chord such as Bm7, Gmaj7, Dsus4 or G/B. Steps: the semitones of its seven degrees above the root.</summary>
internal sealed record Chord(int Root, int Bass, int[] Steps)
{
    private static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 2, 4, 5, 7, 9, 11], ["maj7"] = [0, 2, 4, 5, 7, 9, 11], ["7"] = [0, 2, 4, 5, 7, 9, 10],
        ["m"] = [0, 2, 3, 5, 7, 9, 10], ["m7"] = [0, 2, 3, 5, 7, 9, 10], ["sus4"] = [0, 2, 5, 5, 7, 9, 10],
    };

    public static Chord Parse(string name)
    {
        var (chord, bass) = name.Split('/') is [var above, var below] ? (above, below) : (name, "");
        var length = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
        var root = Notes.Number(chord[..length].ToLowerInvariant() + "0");
        return new Chord(root, bass == "" ? root : Notes.Number(bass.ToLowerInvariant() + "0"), kinds[chord[length..]]);
    }
}
