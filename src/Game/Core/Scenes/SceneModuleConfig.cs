using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Core.Scenes;

/// <summary>The scenes that the game can load.</summary>
public sealed class SceneModuleConfig
{
    public IReadOnlyList<SceneDatabaseEntry> SceneDatabase { get; init; } = [];

    /// <summary>Further scenes, in a file of this kind: those that the content builder makes of the boards' lands.</summary>
    public AssetPath? Lands { get; init; }

    /// <summary>A template with the camera that fills the viewport while no scene has one.</summary>
    public AssetPath? BackgroundSafeCamera { get; init; }
}

/// <summary>By which name the game loads a scene.</summary>
public sealed record SceneDatabaseEntry(SceneId Id, ScenePath Scene);
