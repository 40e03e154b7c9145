/*
 * Turns note names into semitone numbers, with a4 as 69, and numbers into hertz.
 */
namespace Fennow.ContentBuilder.Sounds.Music;

/// <summary>Names of notes, their numbers and their pitches.</summary>
internal static class Notes
{
    public static int Number(string name)
    {
        // The place in this string is the number of semitones above c, so g is 7.
        var step = "c d ef g a b".IndexOf(name[0], StringComparison.Ordinal);
        var bent = name.Length > 2 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0;
        return step >= 0 && int.TryParse(name[(bent == 0 ? 1 : 2)..], out var octave)
            ? 12 * (octave + 1) + step + bent
            : throw new InvalidDataException($"'{name}' is no note");
    }

    public static double Hertz(int number) => 440 * Signal.Semitones(number - 69);

    /// <summary>
    /// Brings negative distances into 0 to 11 too: -29 becomes 7.
    /// </summary>
    public static int Up(int distance) => (distance % 12 + 12) % 12;
}
