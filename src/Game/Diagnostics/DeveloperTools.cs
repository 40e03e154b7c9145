using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Game.Diagnostics.Console;
using Fennow.Game.Diagnostics.Inspector;

namespace Fennow.Game.Diagnostics;

/// <summary>What <c>./play --dev</c> adds to a game: the log file, and the windows behind F1 to F4. The first is its module's. Without it none of them exists.</summary>
public sealed class DeveloperTools : Component, IUpdated
{
    private const string TemplatePath = "screens/developer/Tools";

    private static readonly PerGame<DeveloperTools?> instance = new(() => null);

    private bool hasOwnServices;

    public static bool IsOn => instance.Value is not null;

    /// <summary>Whether cheats that write to the services are offered: only while those are the developer's own.</summary>
    public static bool MayWriteToServices => instance.Value is { hasOwnServices: true };

    public required DebugConsole Console { get; set; }

    public required SceneObject Overlays { get; set; }

    public required InspectorPanel Inspector { get; set; }

    /// <param name="platform">One that has what is built into the game; the earlier, the more of the log is kept.</param>
    /// <param name="hasOwnServices">Whether the services run inside this program.</param>
    public static DeveloperTools Enable(Platform platform, bool hasOwnServices)
    {
        platform.MakeCurrent();
        if (instance.Value is { } existing)
        {
            return existing;
        }

        var built = platform.Assets.Get<Template>(TemplatePath).Build(platform);
        var tools = instance.Value = built.Get<DeveloperTools>() ?? throw new InvalidOperationException($"{TemplatePath} has no {nameof(DeveloperTools)}.");
        tools.hasOwnServices = hasOwnServices;
        built.SurviveSceneChanges();
        platform.Input.Route = new ToolInput(platform).Route;
        LogToFile.Enable();
        return tools;
    }

    public void Update()
    {
        var input = Platform.Input;
        if (input.IsPressed(Key.F2) || (input.IsPressed(Key.D) && input.Events.OfType<KeyPressed>().Any(IsForConsole)))
        {
            Console.Activate();
        }

        if (input.IsPressed(Key.F3))
        {
            Overlays.SetActive(!Overlays.IsActiveSelf);
        }

        if (input.IsPressed(Key.F4))
        {
            Inspector.Window.Toggle();
        }
    }

    private static bool IsForConsole(KeyPressed pressed) => pressed is { Key: Key.D, Modifiers: KeyModifiers.Control | KeyModifiers.Shift };
}
