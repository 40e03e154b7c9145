namespace Fennow.Engine.Objects;

/// <summary>Components called once a frame; they may come and go while it is being walked.</summary>
internal sealed class CallList<T>(Log log, Action<T> call)
    where T : class
{
    private readonly List<T> members = [];

    public void Add(Component component)
    {
        if (component is T member)
        {
            members.Add(member);
        }
    }

    public void CallAll()
    {
        // What joins during the walk has its first turn in the next frame.
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            // What a click or an update has switched on was too late for this frame's starts.
            (members[i] as Component)?.Start();
            if (members[i] is not Component { IsRunning: true, Exists: true })
            {
                continue;
            }

            try
            {
                call(members[i]);
            }
            catch (Exception error)
            {
                log.Exception(error, $"{members[i].GetType().Name}: {error.Message}");
            }
        }
    }

    public void DropUnlisted() => members.RemoveAll(static member => member is not Component { IsListed: true });
}
