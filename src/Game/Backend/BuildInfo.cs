using Fennow.Engine;
using Fennow.Game.Core;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Backend;

/// <summary>
/// Which services this build talks to, and what it holds against their version answer: the built-in resource
/// "buildinfo", lines of key=value.
/// </summary>
public sealed class BuildInfo
{
    private const string Resource = "buildinfo";
    private const string PlatformName = "Android";

    private static readonly PerGame<string?> rootAddress = new(() => null);

    /// <summary>Reads the resource anew.</summary>
    public BuildInfo()
        : this(GameEngine.Platform.Assets.ReadText(Resource) ?? throw new FileNotFoundException($"\"{Resource}\" is not built in."))
    {
        ServerUrl = RootAddress ?? ServerUrl;
    }

    internal BuildInfo(string text)
    {
        var lines = text.Split('\n').Select(static line => line.Split('=')).ToArray();
        ServerUrl = Value("server");
        Environment = Value("environment");
        GameServer = Value("game_server") ?? "";
        AppId = Value("game_app_id") ?? "";
        CustomAssetbundleSource = Value("custom_ab_source");
        UserAgent = Value("useragent")?.Replace("{0}", PlatformName).Replace("{1}", Installation.Version)
            ?? throw new FormatException($"\"{Resource}\" needs a line useragent=...");

        // A comment needs no rule of its own: no key begins with "#".
        string? Value(string key) => lines.LastOrDefault(line => line[0].Equals(key, StringComparison.OrdinalIgnoreCase)) switch
        {
            null => null,
            [_, var value, ..] => value,
            _ => throw new FormatException($"The line \"{key}\" of \"{Resource}\" has no \"=\"."),
        };
    }

    /// <summary>Takes the place of the resource's server: the services inside the program, or those that the player named.</summary>
    public static string? RootAddress
    {
        get => rootAddress.Value;
        internal set => rootAddress.Value = value;
    }

    public string? ServerUrl { get; }

    /// <summary>The content environment.</summary>
    public string? Environment { get; }

    public string UserAgent { get; }

    /// <summary>The address of the rooms in which matches are played.</summary>
    public string GameServer { get; }

    public string AppId { get; }

    /// <summary>Where the content comes from.</summary>
    public string? CustomAssetbundleSource { get; }

    public override string ToString() =>
        $"BuildInfo -- ServerUrl: {ServerUrl}, Environment: {Environment}, UserAgent: {UserAgent}, GameServer: {GameServer}, "
        + $"AppId: {AppId}, Application.version: {GameEngine.Platform.Device.Version}\n";
}
