namespace Fennow.Engine.UI;

/// <summary>The rectangles whose content has to be arranged before the next frame.</summary>
internal sealed class LayoutQueue
{
    private readonly List<LayoutNode> waiting = [];

    public void Add(LayoutNode node)
    {
        if (!node.IsQueued)
        {
            node.IsQueued = true;
            waiting.Add(node);
        }
    }

    public void Run()
    {
        // What is arranged may resize others further inside, which are added behind it.
        for (var i = 0; i < waiting.Count; i++)
        {
            waiting[i].IsQueued = false;
            if (waiting[i].Object.IsActive)
            {
                waiting[i].ArrangeFromHere();
            }
        }

        waiting.Clear();
    }
}
