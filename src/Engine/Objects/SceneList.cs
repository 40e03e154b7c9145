using Fennow.Engine.Templates;

namespace Fennow.Engine.Objects;

/// <summary>The scenes that are there, each loaded on its own or beside others.</summary>
public sealed class SceneList
{
    private readonly List<Scene> loaded = [];

    public SceneList(Platform platform)
    {
        Platform = platform;
        Lasting = new Scene(platform, "lasting");
    }

    public event Action<Scene>? Loaded;

    public event Action<Scene>? Unloaded;

    public IReadOnlyList<Scene> All => loaded;

    public Scene? Active { get; private set; }

    /// <summary>Holds what survives scene changes; it is never unloaded.</summary>
    public Scene Lasting { get; }

    private Platform Platform { get; }

    /// <summary>Adds a scene, its content built by the caller; the first one is the active one.</summary>
    /// <param name="fill">Called before the scene's objects come to life.</param>
    public Scene Add(string name, bool isAdditive = true, Action<Scene>? fill = null)
    {
        if (!isAdditive)
        {
            foreach (var old in loaded.ToArray())
            {
                Unload(old);
            }
        }

        var scene = new Scene(Platform, name);
        loaded.Add(scene);
        Active ??= scene;
        fill?.Invoke(scene);
        Loaded?.Invoke(scene);
        return scene;
    }

    /// <summary>Adds the scene that a template describes: what stands in its root element are the scene's root objects.</summary>
    /// <param name="path">The template's path; its last part is the scene's name.</param>
    public Scene Load(string path, bool isAdditive = false) => Load(path.Split('/')[^1], Platform.Assets.Get<Template>(path), isAdditive);

    public Scene Load(string name, Template template, bool isAdditive = false) => Add(name, isAdditive, scene =>
    {
        // All of them stand in the scene before the first one starts.
        var roots = template.Build(Platform).Children.ToArray();
        var active = Array.FindAll(roots, static root => root.IsActiveSelf);
        foreach (var root in roots)
        {
            root.SetActive(false);
            root.MoveTo(scene);
        }

        foreach (var root in active)
        {
            root.SetActive(true);
        }
    });

    public void SetActive(Scene scene) =>
        Active = loaded.Contains(scene) ? scene : throw new InvalidOperationException($"The scene \"{scene.Name}\" is not loaded.");

    public Scene? Find(string name) => loaded.Find(scene => scene.Name == name);

    public void Unload(Scene scene)
    {
        if (!loaded.Remove(scene))
        {
            return;
        }

        foreach (var root in scene.RootList.ToArray())
        {
            root.DestroyNow();
        }

        if (Active == scene)
        {
            Active = loaded.FirstOrDefault();
        }

        Unloaded?.Invoke(scene);
    }

    /// <summary>All of a kind in the loaded scenes and among the lasting objects.</summary>
    public List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        foreach (var scene in loaded.Append(Lasting))
        {
            foreach (var root in scene.RootList)
            {
                root.GetAll(found, includeInactive);
            }
        }

        return found;
    }
}
