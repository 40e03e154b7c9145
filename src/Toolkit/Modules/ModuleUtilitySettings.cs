using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Modules;

/// <summary>Where the files of a new module go, and what they begin as, with "#NAME#" for its name. For tools; the game never reads it.</summary>
public sealed class ModuleUtilitySettings
{
    public static ModuleUtilitySettings? Instance => GameEngine.Platform.Assets.Find<ModuleUtilitySettings>(nameof(ModuleUtilitySettings));

    public string ModulesBundlePath { get; init; } = "fennow/";

    public string ModulesConfigPath { get; init; } = "Tweakables";

    public string ModulesScriptPath { get; init; } = "Assets/Scripts/Modules";

    public string ModuleConfigScriptTemplate { get; init; } = "";

    public string ModuleInterfaceScriptTemplate { get; init; } = "";

    public string ModuleScriptTemplate { get; init; } = "";
}
