namespace Fennow.Engine.Objects;

/// <summary>A tree of objects that comes and goes as one.</summary>
public sealed class Scene(Platform platform, string name)
{
    public string Name { get; } = name;

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>An empty object at the scene's root.</summary>
    public SceneObject Create(string objectName, bool isInterface = false)
    {
        var created = new SceneObject(platform, objectName, isInterface);
        created.MoveTo(this);
        return created;
    }
}
