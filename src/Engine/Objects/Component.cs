using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Engine.Objects;

/// <summary>
/// One ability of an object. Work of each frame comes by <see cref="IUpdated"/>, <see cref="IAnimated"/> and
/// <see cref="ILateUpdated"/>, so that what only waits costs nothing.
/// </summary>
public abstract class Component
{
    private bool isEnabled = true;
    private bool isLeaving;
    private List<Action>? unsubscribers;

    public SceneObject Object
    {
        get => field ?? throw new InvalidOperationException($"{GetType().Name} is not on an object yet.");
        internal set;
    }

    public Transform Transform => Object.Transform;

    public Platform Platform => Object.Platform;

    /// <summary>Whether it exists, also for a reference that was kept.</summary>
    public bool Exists => !isLeaving && !IsDestroyed && Object.Exists;

    /// <summary>Switches this component alone, updates included.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled != value)
            {
                isEnabled = value;
                FollowActivity();
            }
        }
    }

    /// <summary>Enabled, on an object that is active in the tree.</summary>
    public bool IsRunning { get; private set; }

    internal bool IsCreated { get; private set; }

    internal bool IsStarted { get; private set; }

    internal bool IsDestroyed { get; private set; }

    /// <summary>Whether the frame's lists hold it.</summary>
    internal bool IsListed { get; set; }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Runs a procedure that ends with this component, with its object and when that object is switched off.
    /// Nothing starts while the object is inactive.
    /// </summary>
    public FrameTask? StartTask(IEnumerator procedure) =>
        Exists && Object.IsActive ? Platform.Tasks.Start(procedure, owner: this) : null;

    public void StopTasks() => Platform.Tasks.StopAllOf(this);

    /// <summary>
    /// Listens to an event until this component is destroyed:
    /// <c>Subscribe(ShowTime, h => clock.Ticked += h, h => clock.Ticked -= h)</c>.
    /// </summary>
    public void Subscribe<THandler>(THandler handler, Action<THandler> add, Action<THandler> remove)
        where THandler : Delegate
    {
        if (!IsDestroyed)
        {
            add(handler);
            (unsubscribers ??= []).Add(() => remove(handler));
        }
    }

    /// <summary>Listens to an event object until this component is destroyed: <c>Subscribe(ShowGold, Inventory.update)</c>.</summary>
    public void Subscribe<THandler>(THandler handler, IEventSource<THandler> source)
        where THandler : Delegate => Subscribe(handler, source.AddListener, source.RemoveListener);

    /// <summary>It counts as gone at once and leaves its object at the end of the frame.</summary>
    public void Destroy()
    {
        if (!isLeaving)
        {
            isLeaving = true;
            Platform.Objects.RemoveLater(this);
        }
    }

    /// <summary>The object became active for the first time; its template is complete.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    /// <summary>Before the first update.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    /// <summary>Only for what has been created.</summary>
    protected virtual void OnDestroyed()
    {
    }

    /// <summary>Takes up a change of the object's activity or of the own switch.</summary>
    internal void FollowActivity()
    {
        var shallRun = isEnabled && !IsDestroyed && Object.IsActive;
        if (!IsCreated && Object.IsActive && !IsDestroyed)
        {
            IsCreated = true;
            Guard(OnCreated);
            // Creating it may have switched it, or its object.
            shallRun = isEnabled && !IsDestroyed && Object.IsActive;
        }

        if (shallRun == IsRunning)
        {
            return;
        }

        IsRunning = shallRun;
        if (shallRun)
        {
            Platform.Objects.Register(this);
            Guard(OnEnabled);
        }
        else
        {
            Platform.Objects.Unregister(this);
            Guard(OnDisabled);
        }
    }

    /// <summary>Once, and only while it runs.</summary>
    internal void Start()
    {
        if (!IsStarted && IsRunning && Exists)
        {
            IsStarted = true;
            Guard(OnStart);
        }
    }

    internal void End()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        StopTasks();
        FollowActivity();
        unsubscribers?.ForEach(Guard);
        unsubscribers = null;
        if (IsCreated)
        {
            Guard(OnDestroyed);
        }
    }

    /// <summary>A fault in one component must not keep the others from their hooks.</summary>
    private void Guard(Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            Platform.Log.Exception(error, $"{GetType().Name} on \"{Object.Name}\": {error.Message}");
        }
    }
}
