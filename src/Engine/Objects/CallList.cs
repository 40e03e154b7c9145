namespace Fennow.Engine.Objects;

/// <summary>Components called once a frame; they may come and go while it is being walked.</summary>
internal sealed class CallList<T>(Log log, Action<T> call)
    where T : class
{
    private readonly List<(Component Component, T Called)> members = [];

    public void Add(Component component)
    {
        if (component is T called)
        {
            members.Add((component, called));
        }
    }

    public void CallAll()
    {
        // What joins during the walk has its first turn in the next frame.
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            var (component, called) = members[i];
            // What a click or an update has switched on was too late for this frame's starts.
            component.Start();
            if (!component.IsRunning || !component.Exists)
            {
                continue;
            }

            try
            {
                call(called);
            }
            catch (Exception error)
            {
                log.Exception(error, $"{component.GetType().Name}: {error.Message}");
            }
        }
    }

    public void DropUnlisted() => members.RemoveAll(static member => !member.Component.IsListed);
}
