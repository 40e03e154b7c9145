using System.Numerics;
using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Interface;

/// <summary>What a tool needs that writes the files of a new screen. The running game does not read it.</summary>
public sealed class UISettings
{
    /// <summary>None without the built-in file.</summary>
    public static UISettings? Instance => GameEngine.Platform.Assets.Find<UISettings>(nameof(UISettings));

    public float DefaultCanvasScaleFactor { get; init; } = 1;

    public Vector2 DefaultCanvasReferenceResolution { get; init; } = new(1080, 1920);

    public string DefaultScreenBundlePath { get; init; } = "fennow/ui/";

    public string ScreenAssetFolder { get; init; } = "";

    public string ScreenSourceFolder { get; init; } = "";

    /// <summary>The text of each source file that a new screen gets, by its kind, such as "Controller" or "View".</summary>
    public Dictionary<string, string> SourceTemplates { get; init; } = [];
}
