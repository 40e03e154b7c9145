using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Core.Scenes;

/// <summary>Loads and unloads the scenes of the content by their ids. A load may fail: afterwards ask <see cref="IsLoaded"/>.</summary>
public interface ISceneModule
{
    /// <summary>In the order of the scene database.</summary>
    IReadOnlyList<SceneId> SceneIds { get; }

    bool IsLoaded(SceneId sceneId);

    bool IsSceneLoading(SceneId sceneId);

    /// <summary>Builds the scene as soon as its bundle is there.</summary>
    FrameTask LoadScene(SceneId sceneId, LoadSceneMode loadSceneMode);

    /// <summary>Lets a frame be drawn before the scene is built.</summary>
    FrameTask LoadSceneAsync(SceneId sceneId, LoadSceneMode loadSceneMode);

    /// <summary>Loads the scene beside the others, unless it is there or on its way.</summary>
    void PreloadScene(SceneId sceneId);

    void SetActive(SceneId sceneId);

    FrameTask Unload(SceneId sceneId);

    /// <summary>Preloads the scene and ends when it is loaded, or when that has failed.</summary>
    FrameTask LoadAndWaitForScene(SceneId sceneId);
}
