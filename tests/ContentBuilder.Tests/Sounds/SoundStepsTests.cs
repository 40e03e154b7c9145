/*
 * Builds small sound recipes into real files and checks their names, number, length and silence,
 * and the messages about faulty recipes. The constructor writes one instrument, one effect and one
 * score below the folder sound. A test may replace or add a file with Write before it calls Build,
 * which puts its results into output within the same temporary folder. Dispose deletes the folder
 * after each case.
 */
using System.Text.RegularExpressions;
using Fennow.ContentBuilder.Building;
using Fennow.ContentBuilder.Checks;
using Fennow.ContentBuilder.Sounds;

namespace Fennow.ContentBuilder.Tests.Sounds;

public sealed class SoundStepsTests : IDisposable
{
    private const string Knock = """{ "feel": "knock", "layers": [{ "kind": "struck", "pitch": 440, "env": [0.001, 0.1, 0, 0.1] }] }""";

    /// <summary>
    /// The test framework makes a new instance for each case, so no case sees the files of another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public SoundStepsTests()
    {
        Write("instruments.json", """{ "instruments": { "harp": { "feel": "round", "range": "c4 c6", "layers": [{ "kind": "pluck", "env": [0.001, 0.2, 0, 0.1] }] } } }""");
        // Two variants without further settings become Knock_1 and Knock_2.
        Write("effects/ui.json", $$"""{ "bank": "Interface", "variants": 2, "sounds": { "Knock": {{Knock}} } }""");
        Write("music/menu.json", Score("c5"));
    }

    [Fact]
    public void Every_take_of_an_effect_and_every_version_of_a_score_becomes_a_file()
    {
        Build();
        Assert.Equal(["Knock_1.wav", "Knock_2.wav"], Files("sounds", "*.wav"));
        Assert.Equal(["Music_Menu_Day.ogg"], Files("music", "*.ogg"));
        Assert.Contains("\"feel\": \"knock\"", File.ReadAllText(Path.Combine(folder, "output", "sounds.json")));
    }

    [Fact]
    public void The_takes_of_a_call_are_its_lines_in_turn()
    {
        // The bar separates two lines, one of length .1 and one of length 2. Three takes use them
        // in turn, so the third returns to the first line.
        Write("effects/voices.json", """
            { "bank": "Voices", "variants": 3, "creatures": { "Bee": { "feel": "busy", "pitch": 200,
              "body": [{ "kind": "tone", "env": [0.01, 0.01, 1, 0.01] }], "calls": { "move": "u .1 1 | u 2 1" } } } }
            """);
        Build();

        var lengths = Files("sounds", "voice_Bee_move_*.wav").Select(file => new FileInfo(Path.Combine(folder, "output", "sounds", file!)).Length).ToArray();
        // Files come sorted by name, so index 1 is the second take, the only one made from the
        // long line.
        Assert.True(lengths[1] > 2 * lengths[0] && lengths[1] > 2 * lengths[2], string.Join(", ", lengths));
    }

    [Fact]
    public void A_call_has_as_many_silent_takes_as_its_bank_says()
    {
        Write("effects/voices.json", """
            { "bank": "Voices", "silentTakes": { "move": 2 }, "creatures": { "Bee": { "feel": "busy", "pitch": 200,
              "body": [{ "kind": "tone", "env": [0.01, 0.01, 1, 0.01] }], "calls": { "move": "u .1 1", "hurt": "u .1 1" } } } }
            """);
        Build();

        // The bank gives no variants, so a call has one sounding take. The two silent ones of move
        // make three, and hurt, which has no entry there, stays at one.
        Assert.Equal((3, 1), (TakesOf("voice_Bee_move"), TakesOf("voice_Bee_hurt")));
        // The first 44 bytes are the header of the WAV file; all that follows are samples, which
        // must be zero in a silent take.
        Assert.All(File.ReadAllBytes(Path.Combine(folder, "output", "sounds", "voice_Bee_move_0.wav"))[44..], static sample => Assert.Equal(0, sample));

        // The item names one clipPath for each take, so counting the word counts the takes.
        int TakesOf(string sound) => Regex.Count(File.ReadAllText(Path.Combine(folder, "output", "sounds", "items", $"{sound}.json")), "clipPath");
    }

    /// <summary>
    /// An attribute takes only constants and cannot call Score, so null stands for a score with a
    /// note that is too high.
    /// </summary>
    [Theory]
    [InlineData("effects/ui.json", """{ "bank": "Interface", "sounds": { "Knock": { "feel": "", "layers": [{ "instrument": "kazoo", "notes": "c4" }] } } }""", "Knock", "kazoo")]
    [InlineData("effects/ui.json", """{ "bank": "Interface", "sounds": { "Knock": { "feel": "", "layers": [{ "kind": "tone", "pitch": "h9x" }] } } }""", "ui.json", "pitch")]
    [InlineData("effects/ui.json", """{ "bank": "Interface", "loud": 3 }""", "ui.json", "loud")]
    [InlineData("music/menu.json", null, "Music_Menu_Day", "outside the range of harp")]
    public void A_fault_in_a_recipe_names_its_file_or_sound(string file, string? text, string place, string fault)
    {
        // The harp reaches from c4 to c6, so c7 lies outside.
        Write(file, text ?? Score("c7"));
        // Build wraps the faults of its steps in an AggregateException, perhaps nested. Flatten
        // brings the ContentException to the top level.
        var error = Assert.IsType<ContentException>(Assert.Throws<AggregateException>(Build).Flatten().InnerExceptions[0]);
        Assert.Contains(place, error.Message);
        Assert.Contains(fault, error.Message);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// With two dollar signs single braces stay JSON, and only the doubled ones insert the note.
    /// </summary>
    private static string Score(string note) => $$"""
        { "id": "Music_Menu", "tempo": 240, "chords": { "a": "C" }, "form": "a", "versions": {
          "Day": { "feel": "calm", "room": {}, "tracks": [{ "instrument": "harp", "parts": { "a": "{{note}} . c5 ." } }] } } }
        """;

    private void Build()
    {
        var output = Path.Combine(folder, "output");
        var build = new Build(output, TextWriter.Null);
        var steps = SoundSteps.Create(folder);
        build.Run(steps);
        // Joining takes a run of its own, because it needs the output of the steps before it. It
        // leaves the sounds.json that the first test reads.
        build.Run([SoundSteps.Join(output, steps)]);
    }

    /// <summary>
    /// A directory lists its files in no promised order, so they are sorted before a test compares
    /// them.
    /// </summary>
    private IEnumerable<string?> Files(string kind, string pattern) =>
        Directory.GetFiles(Path.Combine(folder, "output", kind), pattern).Select(Path.GetFileName).Order();

    /// <summary>
    /// A file of the same name is overwritten, which is how a case replaces a recipe from the
    /// constructor.
    /// </summary>
    private void Write(string file, string text)
    {
        var path = Path.Combine(folder, "sound", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
