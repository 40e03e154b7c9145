using System.Text.Json;
using System.Text.RegularExpressions;
using Fennow.Game.Core;

namespace Fennow.Bench;

/// <summary>Reads from the notes of the game's scores how well their tunes can be sung: a voice likes steps more than leaps.</summary>
internal static partial class Melodies
{
    /// <summary>In semitones.</summary>
    private const int LargestStep = 2;

    /// <summary>Of each version of each score, by the id of its sound: how many of a hundred intervals of the tune are steps.</summary>
    public static Dictionary<string, double> Steps() => Directory.GetFiles(Path.Combine(Installation.AuthoredContent, "sound", "music")).SelectMany(static file =>
    {
        var score = JsonSerializer.Deserialize<Score>(File.ReadAllText(file), JsonSerializerOptions.Web)!;
        return score.Versions.Select(version => (Id: version.Key == "" ? score.Id : $"{score.Id}_{version.Key}", Steps: StepsOf(version.Value, score.Form.Split(' '))));
    }).ToDictionary(static version => version.Id, static version => version.Steps);

    private static double StepsOf(Arrangement version, string[] form)
    {
        var intervals = form.Distinct().Select(section => TuneOf(version, section)).SelectMany(static tune => tune.Zip(tune.Skip(1), static (note, next) => Math.Abs(next - note)));
        return 100 * intervals.Select(static interval => interval is > 0 and <= LargestStep ? 1d : 0).DefaultIfEmpty().Average();
    }

    /// <summary>Whoever has the most written notes in a section has its tune: accompaniments are written as degrees of the chords.</summary>
    private static List<int> TuneOf(Arrangement version, string section) => version.Tracks
        .Select(track => track.Parts.FirstOrDefault(part => part.Key.Split(' ').Contains(section)).Value ?? "")
        .Select(static line => Note().Matches(line).Select(NumberOf).ToList())
        .MaxBy(static notes => notes.Count)!;

    private static int NumberOf(Match note) => (12 * (note.Groups["octave"].Value[0] - '0')) + "c d ef g a b".IndexOf(note.Groups["name"].Value, StringComparison.Ordinal)
        + note.Groups["bent"].Value switch { "#" => 1, "b" => -1, _ => 0 };

    [GeneratedRegex("(?<name>[a-g])(?<bent>[#b]?)(?<octave>[0-9])")]
    private static partial Regex Note();

    private sealed record Score(string Id, string Form, Dictionary<string, Arrangement> Versions);

    private sealed record Arrangement(Track[] Tracks);

    private sealed record Track(Dictionary<string, string> Parts);
}
