/*
 * Keeps the lists of running components and walks them for each phase of a frame. A component
 * enters through Register when it begins to run and is only noted by Unregister when it stops; the
 * lists themselves shrink in RemoveDestroyed, which belongs after the frame's walks. Destroyed
 * objects and components wait for that same step, where their end hooks run.
 */
namespace Fennow.Engine.Objects;

/// <summary>Calls the components that take part in a frame, in the order in which they were enabled.</summary>
public sealed class ObjectLoop(Log log)
{
    private readonly CallList<IUpdated> updated = new(log, static component => component.Update());
    private readonly CallList<IAnimated> animated = new(log, static component => component.Animate());
    private readonly CallList<ILateUpdated> lateUpdated = new(log, static component => component.LateUpdate());
    private readonly List<IApplicationListener> listeners = [];
    /// <summary>
    /// May hold a component twice, if it was switched off and on before its start; Start itself
    /// lets only the first call through.
    /// </summary>
    private readonly List<Component> unstarted = [];
    private readonly List<Component> stopped = [];
    private readonly List<SceneObject> leavingObjects = [];
    private readonly List<Component> leavingComponents = [];
    private int lastInstanceId;

    /// <summary>Raised when an object was added, removed, reordered or switched, with its parent; none stands for a scene's roots.</summary>
    public event Action<SceneObject, SceneObject?>? ChildrenChanged;

    internal int NextInstanceId() => ++lastInstanceId;

    internal void TreeChanged(SceneObject child, SceneObject? parent) => ChildrenChanged?.Invoke(child, parent);

    internal void Register(Component component)
    {
        // Asked before IsListed: a component switched off before its start is still listed, yet
        // has to queue again when it comes back.
        if (!component.IsStarted)
        {
            unstarted.Add(component);
        }

        if (component.IsListed)
        {
            return;
        }

        component.IsListed = true;
        updated.Add(component);
        animated.Add(component);
        lateUpdated.Add(component);
        // A listener stays here while switched off, so it may already be present when its
        // component is listed anew.
        if (component is IApplicationListener listener && !listeners.Contains(listener))
        {
            listeners.Add(listener);
        }
    }

    /// <summary>
    /// The walks go by index, so taking a member out at once would shift the rest and skip one.
    /// Until DropStopped, CallList passes over it because IsRunning is false.
    /// </summary>
    internal void Unregister(Component component) => stopped.Add(component);

    internal void RunStarts()
    {
        // A start may enable others, which then start in the same frame.
        for (var i = 0; i < unstarted.Count; i++)
        {
            unstarted[i].Start();
        }

        unstarted.Clear();
    }

    internal void RunUpdates() => updated.CallAll();

    internal void RunAnimations() => animated.CallAll();

    internal void RunLateUpdates() => lateUpdated.CallAll();

    internal void TellListeners(Action<IApplicationListener> tell)
    {
        // FindAll makes a copy, so a listener may enable or destroy others while it is being told.
        foreach (var listener in listeners.FindAll(static listener => ((Component)listener).Exists))
        {
            try
            {
                tell(listener);
            }
            catch (Exception error)
            {
                log.Exception(error);
            }
        }
    }

    internal void RemoveLater(SceneObject leaving) => leavingObjects.Add(leaving);

    internal void RemoveLater(Component leaving) => leavingComponents.Add(leaving);

    internal void RemoveDestroyed()
    {
        // By index: what ends may destroy others.
        for (var i = 0; i < leavingComponents.Count; i++)
        {
            leavingComponents[i].End();
            leavingComponents[i].Object.Forget(leavingComponents[i]);
        }

        for (var i = 0; i < leavingObjects.Count; i++)
        {
            leavingObjects[i].Remove();
        }

        leavingComponents.Clear();
        leavingObjects.Clear();
        // Last, because ending a running component unregisters it, and so it leaves the lists in
        // this same pass.
        DropStopped();
    }

    private void DropStopped()
    {
        if (stopped.Count == 0)
        {
            return;
        }

        foreach (var component in stopped)
        {
            // It may have been switched on again since.
            component.IsListed = component.IsRunning;
        }

        stopped.Clear();
        listeners.RemoveAll(static listener => !((Component)listener).Exists);
        updated.DropUnlisted();
        animated.DropUnlisted();
        lateUpdated.DropUnlisted();
    }
}
