using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Fennow.Engine.Assets;
using Fennow.Game.Core;

namespace Fennow.Bench;

/// <summary>
/// Measures each kind of the game's sounds beside those of games that people like (<c>liked-sounds.json</c>), and names what
/// lies outside their band; with the word "all", every sound that does. With "match SEED" it listens to a match instead.
/// </summary>
internal static class SoundBench
{
    private const int Named = 4;

    public static void Run(string[] words)
    {
        if (words is ["match", .. var numbers])
        {
            SoundMatchBench.Run(numbers is [var seed] ? int.Parse(seed, CultureInfo.InvariantCulture) : 1);
            return;
        }

        var content = new FolderSource(Installation.BuiltContent);
        var files = content.Paths.Where(static path => path.EndsWith(".wav", StringComparison.Ordinal) || path.EndsWith(".ogg", StringComparison.Ordinal));
        Sound[] sounds = [.. files.AsParallel().Select(file => new Sound(file, SoundFigures.Of(Recording.Read(file, content.Read(file)!))))];
        var steps = Melodies.Steps();
        foreach (var music in sounds.Where(sound => steps.ContainsKey(sound.Id)))
        {
            music.Figures["steps in the melody, %"] = steps[music.Id];
        }

        Print(sounds, words is ["all"]);
    }

    private static void Print(Sound[] sounds, bool isWhole)
    {
        var liked = JsonSerializer.Deserialize<LikedSounds>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "liked-sounds.json")), JsonSerializerOptions.Web)!;
        Console.WriteLine($"{"",-36} {"here",8} {"liked",8}   band");
        foreach (var kind in liked.Kinds)
        {
            var members = sounds.Where(sound => Regex.IsMatch(sound.Id, kind.Sounds)).ToList();
            Console.WriteLine($"{kind.Name} ({members.Count})");
            foreach (var (figure, wanted) in kind.Figures)
            {
                var (low, high) = (wanted.Band[0], wanted.Band[1]);
                var here = Measure.Median(members.Select(sound => sound.Figures[figure]));
                var isOutside = here < low || here > high;
                Console.WriteLine($"  {figure,-34} {here,8:0.##} {wanted.Liked,8:0.##}   {low} to {high}{(isOutside ? "  OUTSIDE" : "")}");
                var furthest = members.Select(sound => (sound.Id, Value: sound.Figures[figure]))
                    .Where(sound => sound.Value < low || sound.Value > high)
                    .GroupBy(static sound => sound.Id, static (_, takes) => takes.First())
                    .OrderByDescending(sound => Math.Max(low - sound.Value, sound.Value - high)).ToList();
                if (furthest.Count > 0)
                {
                    var names = furthest.Take(isWhole ? furthest.Count : Named).Select(static sound => $"{sound.Id} {sound.Value:0.##}");
                    Console.WriteLine($"    {furthest.Count} lie outside, first {string.Join(", ", names)}");
                }
            }
        }
    }

    private sealed record Sound(string File, Dictionary<string, double> Figures)
    {
        /// <summary>A take of an effect has a number behind its id.</summary>
        public string Id { get; } = Regex.Replace(Path.GetFileNameWithoutExtension(File), @"_\d+$", "");
    }

    private sealed record LikedSounds(string About, LikedKind[] Kinds);

    private sealed record LikedKind(string Name, string Sounds, Dictionary<string, LikedFigure> Figures);

    private sealed record LikedFigure(double Liked, double[] Band);
}
