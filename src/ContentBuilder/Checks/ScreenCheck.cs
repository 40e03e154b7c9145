/*
 * Reads the screen files that the module configuration lists, and the visual configuration, and
 * reports what does not fit together. The entries of all files are gathered first, because
 * duplicates and auxiliary screens can only be judged against the whole list. FaultsOf and NotOnce
 * yield faults without a place; Report, inside Run, adds the file and line. Faults met while
 * reading go straight into the same list.
 */
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Tells what in the screen manager's configurations would only fail when a player gets there.</summary>
public static class ScreenCheck
{
    public const string ScreensFile = "config/UIModuleConfig.json";
    public const string VisualsFile = "config/UIVisualConfig.json";

    public static IReadOnlyList<Finding> Run(Platform platform)
    {
        List<Finding> findings = [];
        var files = Read<UIModuleConfig>(ScreensFile)?.ListFiles(platform.Assets) ?? [];
        var entries = files.SelectMany(file => Read<Dictionary<EScreen, ScreenConfig>>(file) ?? [], static (file, entry) => (File: file, entry.Key, Value: entry.Value.Of(entry.Key, file))).ToList();
        // Stays a list with its repeats, since FaultsOf counts in it how often a screen is
        // configured.
        List<EScreen> listed = [.. entries.Select(static entry => entry.Key)];
        entries.ForEach(entry => Report(entry.File, FaultsOf(platform, entry.Key, entry.Value, listed)));
        if (Read<UIVisualConfig>(VisualsFile) is { } visuals)
        {
            Report(VisualsFile, NotOnce(visuals.RarityVisualEntries.Select(static entry => entry.Rarity)));
            Report(VisualsFile, NotOnce(visuals.ClockVisualEntries.Select(static entry => entry.ClockCycle)));
        }

        return findings;

        // A missing file is read as empty text, so the reader gets to judge it and Run does not
        // stop here.
        string TextOf(string file) => platform.Assets.ReadText(file) ?? "";

        T? Read<T>(string file)
            where T : class => platform.AssetReader.Read<T>(TextOf(file), file, findings);

        void Report(string file, IEnumerable<Fault> faults) => findings.AddRange(faults.Select(fault =>
            new Finding(file, ContentLine.In(TextOf(file), $"\"{fault.Key}\""), $"{fault.Key}", fault.Problem, fault.Remedy)));
    }

    private static IEnumerable<Fault> FaultsOf(Platform platform, EScreen type, ScreenConfig screen, List<EScreen> listed)
    {
        if (listed.Count(other => other == type) > 1)
        {
            yield return new Fault(type, "Another subject lists it too.", "Keep one of the entries.");
        }

        // Comparing with true catches both an unknown type, which gives null, and a class that
        // does not derive from ScreenController. ScreenController itself is refused too.
        if (platform.ComponentTypes.Find(screen.DefaultControllerType)?.IsSubclassOf(typeof(ScreenController)) != true)
        {
            yield return new Fault(type, $"There is no screen controller {screen.DefaultControllerType}.", "Write the name of its class.");
        }

        // A missing template and a root without a screen view both end in null here, so they share
        // one fault.
        if (platform.Assets.Find<Template>($"{screen.DefaultVariant}")?.Build(platform).Get<ScreenView>() is null)
        {
            yield return new Fault(type, $"There is no view at {screen.DefaultVariant}.", "Write the path of a template whose root has a screen view as its class.");
        }

        foreach (var missing in screen.AuxiliaryScreens.Except(listed))
        {
            yield return new Fault(type, $"Its auxiliary screen {missing} is not configured.", "Give that an entry too.");
        }
    }

    /// <summary>
    /// Goes through the values of the enum, not the keys, so that a value without an entry is
    /// noticed too. With A, B and C in the enum and the keys A, A, B, it reports A with 2 entries
    /// and C with 0.
    /// </summary>
    private static IEnumerable<Fault> NotOnce<T>(IEnumerable<T> keys)
        where T : struct, Enum =>
        Enum.GetValues<T>().Select(key => (Key: key, Count: keys.Count(other => other.Equals(key)))).Where(static entry => entry.Count != 1)
            .Select(static entry => new Fault(entry.Key, $"It has {entry.Count} entries.", "Give it exactly one."));

    /// <summary>What is wrong with the entry of a key.</summary>
    private sealed record Fault(Enum Key, string Problem, string Remedy);
}
