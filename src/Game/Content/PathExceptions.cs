/*
 * Failures for asset and scene paths that name nothing; ScenePathExtension throws the scene pair,
 * the empty one as soon as either part is missing.
 */
namespace Fennow.Game.Content;

public sealed class NullAssetPathException() : Exception("Provided IAssetPath is null");

public sealed class EmptyAssetPathException()
    : Exception("Provided IAssetPath has an empty AssetBundle and AssetName component.");

public sealed class NullScenePathException() : Exception("Provided IScenePath is null");

public sealed class EmptyScenePathException()
    : Exception("Provided IScenePath has an empty AssetBundle and SceneName component.");
