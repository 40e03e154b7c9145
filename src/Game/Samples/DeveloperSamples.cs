/*
 * Supplies samples of the developers' windows and of the map editor. OverHub opens the main hub,
 * enables the developer tools on it and passes them to an action that opens one window; the map
 * editor stands alone and needs no hub. The cheats and the console are filled before they are
 * opened.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;
using Fennow.Game.Diagnostics;
using Fennow.Game.Diagnostics.Cheats;
using Fennow.Game.Diagnostics.Inspector;
using Fennow.Game.Diagnostics.MapEditor;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>The developers' windows, over the hub that they look into, and the map editor.</summary>
internal sealed class DeveloperSamples : ISampleList
{
    /// <summary>
    /// The samples over the hub share one screen, so each gets its own name in OverHub to tell them
    /// apart.
    /// </summary>
    public IEnumerable<Sample> Samples =>
    [
        OverHub("cheats", static _ => ShowCheats()),
        OverHub("console", ShowConsole),
        OverHub("inspector", static tools => tools.Inspector.Window.Toggle()),
        OverHub("overlays", static tools => tools.Overlays.SetActive(true)),
        OverHub("dev-console", static tools => tools.Inspector.OpenDevConsole()),
        new StandaloneSample("map-editor", ShowMapEditor),
    ];

    /// <summary>A sample cannot tell whose services it has, so it offers nothing that writes to them.</summary>
    private static ManagedSample OverHub(string name, Action<DeveloperTools> open) =>
        ManagedSample.By(EScreen.MainHubScreen, () => open(DeveloperTools.Enable(GameEngine.Platform, hasOwnServices: false))) with { Name = name };

    /// <summary>One of each kind; they only tell the log what they were given.</summary>
    private static void ShowCheats()
    {
        // All cheats but the last go into this category; the last has another, so the panel has
        // two to show.
        const string Category = "Sample";
        var (cheats, log) = (GameEngine.Module<ICheatModule>(), GameEngine.Platform.Log);
        cheats.AddCheatNoInput("A button", Category, () => log.Info("Button"));
        cheats.AddCheatBoolInput("A switch", Category, isOn => log.Info($"Switch: {isOn}"), static () => false);
        cheats.AddCheatStringInput("A text", Category, text => log.Info($"Text: {text}"), static () => "Rodezuzu");
        cheats.AddCheatDropdownInput("A choice", Category, choice => log.Info($"Choice: {choice}"), static () => ["Dawn", "Day", "Night"], static () => "Day");
        cheats.AddCheatSliderInput("A number", Category, number => log.Info($"Number: {number}"), static () => 0.25f, 0, 1, 0.25f, useWholeNumbers: false);
        // Neither bound is whole, so 1 and 2 are the only whole numbers between them.
        cheats.AddCheatSliderInput("A whole number", "More", number => log.Info($"Whole number: {number}"), static () => 1, 0.5f, 2.5f, 0, useWholeNumbers: true);
        // Toggled after the cheats are added, so the panel opens with all of them.
        cheats.ToggleCheatPanel();
    }

    private static void ShowConsole(DeveloperTools tools)
    {
        // Adds the inspector's entries before the console is activated, just as the two log
        // entries below are.
        new InspectorCheat(tools.Platform.Log).Populate();

        // Past the log, where they would count as faults of the sample.
        tools.Console.Logs.HandleLog(new LogEntry(LogLevel.Warning, "A warning looks like this."));
        tools.Console.Logs.HandleLog(new LogEntry(LogLevel.Error, "An error looks like this."));
        tools.Console.Activate();
    }

    private static IEnumerator ShowMapEditor(Platform platform)
    {
        var editor = GridCreator.Open(platform, new MapFiles(Path.Combine(Installation.AuthoredContent, "definitions")));
        // Selects a node at once, so the editor opens with something chosen. The grid must reach
        // beyond column index 3 and row index 4 in its own order of indices.
        editor.UpdateCurrentNode(editor.Grid[3, 4]);
        // Makes the method an iterator that ends without waiting a frame. The editor therefore
        // opens when the coroutine is first advanced, not when the method is called.
        yield break;
    }
}
