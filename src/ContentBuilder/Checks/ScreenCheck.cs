using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Templates;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;

namespace Fennow.ContentBuilder.Checks;

/// <summary>Tells what in the screen manager's two configurations would only fail when a player gets there.</summary>
public static class ScreenCheck
{
    public const string ScreensFile = "config/UIModuleConfig.json";
    public const string VisualsFile = "config/UIVisualConfig.json";

    public static IReadOnlyList<Finding> Run(Platform platform)
    {
        List<Finding> findings = [];
        Check<UIModuleConfig>(ScreensFile, config => config.ScreenConfigDictionary.SelectMany(entry => FaultsOf(platform, config, entry.Key)));
        Check<UIVisualConfig>(VisualsFile, static config => NotOnce(config.RarityVisualEntries.Select(static entry => entry.Rarity))
            .Concat(NotOnce(config.ClockVisualEntries.Select(static entry => entry.ClockCycle))));
        return findings;

        void Check<T>(string file, Func<T, IEnumerable<Fault>> faultsOf)
            where T : class
        {
            var text = platform.Assets.ReadText(file) ?? "";
            if (platform.AssetReader.Read<T>(text, file, findings) is { } config)
            {
                findings.AddRange(faultsOf(config).Select(fault =>
                    new Finding(file, ContentLine.In(text, $"\"{fault.Key}\""), $"{fault.Key}", fault.Problem, fault.Remedy)));
            }
        }
    }

    private static IEnumerable<Fault> FaultsOf(Platform platform, UIModuleConfig config, EScreen type)
    {
        var screen = config.ScreenConfigDictionary[type];
        if (platform.ComponentTypes.Find(screen.DefaultControllerType)?.IsSubclassOf(typeof(ScreenController)) != true)
        {
            yield return new Fault(type, $"There is no screen controller {screen.DefaultControllerType}.", "Write the name of its class.");
        }

        if (platform.Assets.Find<Template>($"{screen.DefaultVariant}")?.Build(platform).Get<ScreenView>() is null)
        {
            yield return new Fault(type, $"There is no view at {screen.DefaultVariant}.", "Write the path of a template whose root has a screen view as its class.");
        }

        foreach (var missing in screen.AuxiliaryScreens.Except(config.ScreenConfigDictionary.Keys))
        {
            yield return new Fault(type, $"Its auxiliary screen {missing} is not configured.", "Give that an entry too.");
        }
    }

    private static IEnumerable<Fault> NotOnce<T>(IEnumerable<T> keys)
        where T : struct, Enum =>
        Enum.GetValues<T>().Select(key => (Key: key, Count: keys.Count(other => other.Equals(key)))).Where(static entry => entry.Count != 1)
            .Select(static entry => new Fault(entry.Key, $"It has {entry.Count} entries.", "Give it exactly one."));

    /// <summary>What is wrong with the entry of a key.</summary>
    private sealed record Fault(Enum Key, string Problem, string Remedy);
}
