/*
 * Guards requests against paths that lack a bundle or an asset name, with one exception for a
 * missing path and another for an incomplete one.
 */
using System.Diagnostics.CodeAnalysis;

namespace Fennow.Game.Content;

/// <summary>Tells a path that names nothing.</summary>
public static class AssetPathExtension
{
    /// <summary>
    /// Both parts are needed: AssetPath.Of("logo") has a name but no bundle, so it counts as empty.
    /// </summary>
    public static bool IsNullOrEmpty([NotNullWhen(false)] this IAssetPath? target) =>
        target is null || string.IsNullOrEmpty(target.AssetBundle) || string.IsNullOrEmpty(target.AssetName);

    public static void ThrowIfNullOrEmpty([NotNull] this IAssetPath? target)
    {
        if (target is null)
        {
            throw new NullAssetPathException();
        }

        if (target.IsNullOrEmpty())
        {
            throw new EmptyAssetPathException();
        }
    }
}
