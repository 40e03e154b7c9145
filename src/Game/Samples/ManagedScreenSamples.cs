using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Game.Core;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Samples;

/// <summary>
/// Opens any screen of the screen manager for <c>./play --screen NAME</c>. The whole game runs for it, with a new player
/// who has arrived in the menu, so a screen finds every module and needs a <see cref="ManagedSample"/> only for its
/// parameters or further states.
/// </summary>
public static class ManagedScreenSamples
{
    /// <summary>Of each screen, and of its further states.</summary>
    public static IEnumerable<string> Names => Configured().Keys.Select(static screen => $"{screen}")
        .Union(Sample.Listed.Values.OfType<ManagedSample>().Select(static sample => sample.Name)).Order(StringComparer.Ordinal);

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    /// <summary>The screens that there are, known before any game runs.</summary>
    public static IReadOnlyDictionary<EScreen, ScreenConfig> Configured()
    {
        var assets = new AssetStore(new AssetReader(new Palette()), new Log());
        assets.Add(new FolderSource(Installation.AuthoredContent));
        return assets.Get<UIModuleConfig>("config/UIModuleConfig").AllScreens(assets).ToDictionary();
    }

    public static EScreen ScreenOf(string name) => Find(name).Screen;

    /// <inheritdoc cref="Open(string)"/>
    public static IEnumerator Open(EScreen screen) => Open($"{screen}");

    /// <summary>Ends when the screen stands.</summary>
    public static IEnumerator Open(string name)
    {
        var sample = Find(name);

        // Their hints would lie over the screens that start them.
        var tutorial = GameEngine.Module<ITutorialModule>();
        tutorial.CompleteContextualStep(EContextualTutorial.Quest);
        tutorial.CompleteContextualStep(EContextualTutorial.Clan);
        yield return UntilAtRest(sample.Screen);
        yield return sample.Open();
        yield return UntilAtRest(sample.Screen);
        if (!Screens.IsViewRevealed(sample.Screen))
        {
            GameEngine.Platform.Log.Error($"{name} did not open.");
        }
    }

    /// <summary>Shows a screen on the layer that its name tells, unless it is there already.</summary>
    internal static void Show(EScreen screen, IScreenControllerInfo? info = null)
    {
        if (!Screens.IsViewRevealed(screen))
        {
            Screens.ShowView(screen, LayerByName($"{screen}"), info);
        }
    }

    private static ManagedSample Find(string name) =>
        Sample.Listed.GetValueOrDefault(name) as ManagedSample ?? ManagedSample.With(Enum.Parse<EScreen>(name), static () => null);

    internal static IEnumerator UntilAtRest(EScreen screen)
    {
        while (Screens.IsTransitioning() || Screens.IsTransitioning(screen))
        {
            yield return null;
        }
    }

    private static EViewLayer LayerByName(string name) =>
        name.EndsWith("Screen", StringComparison.Ordinal) ? EViewLayer.Main
        : name.EndsWith("Auxiliary", StringComparison.Ordinal) ? EViewLayer.Auxiliary
        : name.EndsWith("Modal", StringComparison.Ordinal) ? EViewLayer.Modal
        : EViewLayer.Prompt;
}
