/*
 * Checks scene paths before use: both the bundle and the scene name must be there, so a path that
 * lacks either counts as empty.
 */
using System.Diagnostics.CodeAnalysis;

namespace Fennow.Game.Content;

/// <summary>Tells a path that names nothing.</summary>
public static class ScenePathExtension
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this IScenePath? target) =>
        target is null || string.IsNullOrEmpty(target.AssetBundle) || string.IsNullOrEmpty(target.SceneName);

    public static void ThrowIfNullOrEmpty([NotNull] this IScenePath? target)
    {
        // Tested first, so that null gets its own exception.
        if (target is null)
        {
            throw new NullScenePathException();
        }

        if (target.IsNullOrEmpty())
        {
            throw new EmptyScenePathException();
        }
    }
}
