using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Objects;

/// <summary>Lets <c>??</c> and <c>?.</c> take what has been destroyed for nothing.</summary>
public static class NullExtension
{
    public static SceneObject? NullToRealNull(this SceneObject? sceneObject) => sceneObject is { Exists: true } ? sceneObject : null;

    public static T? NullToRealNull<T>(this T? component)
        where T : Component => component is { Exists: true } ? component : null;
}
