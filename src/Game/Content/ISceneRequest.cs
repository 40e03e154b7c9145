using System.Collections;
using Fennow.Engine.Objects;

namespace Fennow.Game.Content;

/// <summary>Once complete, the scene can be loaded; giving the request back unloads a scene loaded beside others.</summary>
public interface ISceneRequest : IRequest
{
    /// <summary>Raised once, when the request completes.</summary>
    event Action? Ready;

    bool Complete { get; }

    IScenePath ScenePath { get; }

    /// <summary>Nothing until the scene is loaded.</summary>
    Scene? Scene { get; }

    void LoadScene(LoadSceneMode loadSceneMode);

    /// <summary>Yield what it returns to wait until the scene is there.</summary>
    IEnumerator LoadSceneAsync(LoadSceneMode loadSceneMode);
}
