/*
 * Reads the C# sources under src/Game as text and fails when a file names a Fennow.Game namespace
 * of a higher layer, or the tutorial from outside it. The test gives each file's path and text to
 * ForbiddenIn, which ranks both the path and the names it finds by the table of layers. Files in
 * the allowed table may break the rule, but they have to go on breaking it. Since the search is
 * textual, a name in a comment or a string counts as much as one in a using.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Core;

namespace Fennow.Game.Tests;

/// <summary>Keeps the layers of <c>docs/architecture.md</c>: who may know whom in <c>src/Game</c>.</summary>
public sealed partial class LayerTests
{
    /// <summary>Log and asserts are for everybody; the developers' windows have folders of their own in there.</summary>
    private const string Logging = "Diagnostics";

    private const string TellsOfWhatHappened = "It describes the match, the cards and the player in the game's reports.";

    /// <summary>The first that fits holds.</summary>
    private static readonly (string Subject, int Layer)[] layers =
    [
        ("StartUp", 4), ("Samples", 4), ("Diagnostics", 4),
        ("UI/Framework", 1), ("UI", 3),
        ("Presentation/Sound", 1), ("Presentation/Music", 1),
        ("Definitions", 2), ("Match", 2), ("Presentation", 2), ("Meta", 2), ("Tutorial", 2),
        ("Backend", 1), ("Services", 1),
        ("Core", 0), ("Content", 0),
    ];

    /// <summary>The files whose duty demands that they reach upwards, or into the tutorial, and why.</summary>
    private static readonly Dictionary<string, string> allowed = new()
    {
        ["Backend/Account/AccountModule.cs"] = "It reloads what the account owns.",
        ["Core/Lifecycle/AppStateListenerModule.cs"] = "It tells whether the game is on line.",
        ["Core/Modules/BaseModule.cs"] = "Every module may report.",
        ["Core/Modules/GameEngine.cs"] = "It starts all modules and launches the game.",
        ["Match/Flow/Ending/GameOverSequence.cs"] = "It hands the outcome to the result screen.",
        ["Match/GamePlayModules.cs"] = "It creates all modules of a match, the hints and suggestions among them.",
        ["Services/Analytics/AnalyticEvent.cs"] = TellsOfWhatHappened,
        ["Services/Analytics/Events/MatchEvents.cs"] = TellsOfWhatHappened,
        ["Services/Analytics/Events/ShopEvents.cs"] = TellsOfWhatHappened,
        ["Tutorial/Steps/Steering/ForceFirstSpellCardTutorialStep.cs"] = "It points at a card of the HUD.",
        ["Tutorial/Suggestions/HudActionStep.cs"] = "It points at a button of the HUD.",
    };

    [Fact]
    public void A_subject_knows_its_own_layer_and_those_below_and_nobody_knows_the_tutorial()
    {
        var root = Path.Combine(Installation.Root, "src", "Game");
        // Paths get forward slashes on all systems, because both tables are written with them.
        var found = Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            .Select(path => (File: Path.GetRelativePath(root, path).Replace('\\', '/'), Text: File.ReadAllText(path)))
            .ToDictionary(static file => file.File, static file => ForbiddenIn(file.File, file.Text).ToArray());

        var forbidden = found.Where(static file => file.Value.Length > 0 && !allowed.ContainsKey(file.Key)).ToArray();
        Assert.True(forbidden.Length == 0, "These reach upwards, or into the tutorial, which is to be told through IGuide:\n"
            + string.Join('\n', forbidden.Select(static file => $"{file.Key} uses {string.Join(", ", file.Value)}")));
        // An exception that is no longer needed fails here, and so does one whose file was moved
        // or deleted, since the lookup then throws.
        Assert.All(allowed.Keys, file => Assert.NotEmpty(found[file]));
    }

    /// <summary>
    /// In Core/A.cs, the name Fennow.Game.Match.Flow becomes Match/Flow, layer 2 against 0, and is
    /// forbidden. Files of layer 4 may name the tutorial.
    /// </summary>
    private static IEnumerable<string> ForbiddenIn(string file, string text) =>
        from used in GameNamespace().Matches(text)
        let subject = used.Groups[1].Value.Replace('.', '/')
        where subject != Logging
            && (LayerOf(subject) > LayerOf(file) || (Is(subject, "Tutorial") && !Is(file, "Tutorial") && LayerOf(file) < LayerOf("StartUp")))
        select used.Value;

    /// <summary>
    /// Narrow subjects have to stand before wide ones: UI/Framework/A.cs gets 1 only because that
    /// entry precedes UI with 3. A path that fits nothing gets 0, the default.
    /// </summary>
    private static int LayerOf(string path) => layers.FirstOrDefault(layer => Is(path, layer.Subject)).Layer;

    /// <summary>
    /// The slash added to both sides makes whole folder names match: Core holds Core/Modules, but
    /// not CoreTools.
    /// </summary>
    private static bool Is(string path, string subject) => $"{path}/".StartsWith($"{subject}/", StringComparison.Ordinal);

    [GeneratedRegex(@"Fennow\.Game\.([\w.]+)")]
    private static partial Regex GameNamespace();
}
