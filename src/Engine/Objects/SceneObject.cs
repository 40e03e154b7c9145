using Fennow.Engine.UI;

namespace Fennow.Engine.Objects;

/// <summary>
/// A named thing in a scene with its components and children. It lives from the moment it is put into a scene:
/// what is built first and put in afterwards starts complete.
/// </summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private Scene? scene;
    private bool isDestroyed;

    public SceneObject(Platform platform, string name, bool isInterface = false)
    {
        Platform = platform;
        Name = name;
        InstanceId = platform.Objects.NextInstanceId();
        Transform = isInterface ? new RectTransform { Object = this } : new Transform { Object = this };
    }

    public Platform Platform { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Cameras and pointers choose by layer.</summary>
    public int Layer { get; set; }

    public int InstanceId { get; }

    public Transform Transform { get; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public Scene? Scene => Parent is null ? scene : Parent.Scene;

    /// <summary>False from the call that destroys it on, although it leaves its parent only at the frame's end.</summary>
    public bool Exists => !isDestroyed && (Parent?.Exists ?? true);

    /// <summary>The object's own flag; see <see cref="IsActive"/>.</summary>
    public bool IsActiveSelf { get; private set; } = true;

    /// <summary>Active itself and in an active place of a scene.</summary>
    public bool IsActive { get; private set; }

    public int SiblingIndex
    {
        get => Siblings is { } siblings ? siblings.IndexOf(this) : 0;
        set
        {
            if (Siblings is { } siblings && siblings.Remove(this))
            {
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
                Platform.Objects.TreeChanged(this, Parent);
            }
        }
    }

    /// <summary>Destroyed itself, and still in the tree until the end of the frame.</summary>
    internal bool IsLeaving => isDestroyed;

    private List<SceneObject>? Siblings => Parent?.children ?? scene?.RootList;

    public void SetActive(bool isActive)
    {
        if (IsActiveSelf != isActive)
        {
            IsActiveSelf = isActive;
            FollowActivity();
            Platform.Objects.TreeChanged(this, Parent);
        }
    }

    /// <summary>Moves it below another object; without one it becomes a root of its scene.</summary>
    /// <param name="keepsWorldPlacement">Otherwise it keeps its placement in relation to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepsWorldPlacement = true)
    {
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
            {
                throw new InvalidOperationException($"\"{Name}\" cannot stand below \"{parent!.Name}\", which stands below it.");
            }
        }

        Place(parent, parent is null ? Scene : null, keepsWorldPlacement);
    }

    /// <summary>Makes it a root of the scene.</summary>
    public void MoveTo(Scene target) => Place(null, target, keepsWorldPlacement: true);

    /// <summary>Lets it outlive the scenes that come and go.</summary>
    public void SurviveSceneChanges() => MoveTo(Platform.Scenes.Lasting);

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T component)
        where T : Component
    {
        component.Object = this;
        components.Add(component);
        component.FollowActivity();
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && !component.IsDestroyed)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first one here or below, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        if (!includeInactive && !IsActiveSelf)
        {
            return null;
        }

        if (Get<T>() is { } own)
        {
            return own;
        }

        foreach (var child in children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The nearest one here or above.</summary>
    public T? GetInParents<T>()
        where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>Adds all here and below to the list, depth first.</summary>
    public void GetAll<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        if (!Exists || (!includeInactive && !IsActiveSelf))
        {
            return;
        }

        foreach (var component in components)
        {
            if (component is T match && !component.IsDestroyed)
            {
                found.Add(match);
            }
        }

        foreach (var child in children)
        {
            child.GetAll(found, includeInactive);
        }
    }

    /// <summary>A child of any depth by its name, depth first, inactive ones included.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name)
            {
                return child;
            }

            if (child.Find(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>It counts as gone at once; hooks and removal follow at the end of the frame.</summary>
    public void Destroy()
    {
        if (!isDestroyed)
        {
            isDestroyed = true;
            Platform.Objects.RemoveLater(this);
            // This frame already shows it no more.
            Platform.Objects.TreeChanged(this, Parent);
        }
    }

    /// <summary>For a list that is built anew in the same frame.</summary>
    public void DestroyNow()
    {
        isDestroyed = true;
        Remove();
    }

    public override string ToString() => $"{Name} #{InstanceId}";

    internal void Remove()
    {
        EndComponents();
        Siblings?.Remove(this);
        Platform.Objects.TreeChanged(this, Parent);
        Parent = null;
        scene = null;
    }

    internal void Forget(Component component) => components.Remove(component);

    private void EndComponents()
    {
        // From the end, because a hook may take out what comes after it.
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (i < children.Count)
            {
                children[i].isDestroyed = true;
                children[i].EndComponents();
            }
        }

        foreach (var component in components.ToArray())
        {
            component.End();
        }

        IsActive = false;
    }

    private void Place(SceneObject? parent, Scene? newScene, bool keepsWorldPlacement)
    {
        var world = Transform.WorldMatrix;
        var oldParent = Parent;
        Siblings?.Remove(this);
        Parent = parent;
        scene = newScene;
        Siblings?.Add(this);
        Transform.MarkStale();
        if (keepsWorldPlacement)
        {
            Transform.MoveTo(world);
        }

        Transform.OnParentChanged();

        FollowActivity();
        Platform.Objects.TreeChanged(this, oldParent);
        Platform.Objects.TreeChanged(this, parent);
    }

    private void FollowActivity()
    {
        var isActive = IsActiveSelf && !isDestroyed && (Parent?.IsActive ?? scene is not null);
        if (isActive == IsActive)
        {
            return;
        }

        IsActive = isActive;
        // By index: a hook may add components and children, which then take part.
        for (var i = 0; i < components.Count; i++)
        {
            if (!isActive)
            {
                components[i].StopTasks();
            }

            components[i].FollowActivity();
        }

        for (var i = 0; i < children.Count; i++)
        {
            children[i].FollowActivity();
        }
    }
}
