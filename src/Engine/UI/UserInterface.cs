using Fennow.Engine.Objects;
using Fennow.Engine.Templates;

namespace Fennow.Engine.UI;

/// <summary>The interface of one running game: what of it is drawn, and where.</summary>
public sealed class UserInterface
{
    /// <summary>A stalled machine does not make things leap.</summary>
    private const double LongestStep = 0.1;

    private readonly Platform platform;
    private int screenVersion;

    internal UserInterface(Platform platform)
    {
        this.platform = platform;
        Pointer = new PointerRouter(platform);
        Focus = new FocusManager(this);
        Arranged.Add(new FocusRing(platform, Focus));
        platform.Objects.ChildrenChanged += OnChildrenChanged;
    }

    /// <summary>What there is to see, from back to front.</summary>
    public DrawList Drawing { get; } = new();

    public PointerRouter Pointer { get; }

    public FocusManager Focus { get; }

    internal MotionList Motions { get; } = new();

    internal List<IArranged> Arranged { get; } = [];

    internal LayoutQueue Layout { get; } = new();

    /// <summary>The elements that differ between an upright and a wide frame.</summary>
    internal List<ShapeVariant> Variants { get; } = [];

    /// <summary>
    /// Brings places, sizes and the list of what is drawn up to date. Each frame does so when everything has moved; who
    /// has to know them earlier calls it.
    /// </summary>
    public void Arrange()
    {
        if (screenVersion != platform.Screen.Version)
        {
            screenVersion = platform.Screen.Version;
            foreach (var canvas in Drawing.Canvases)
            {
                canvas.CoverScreen();
            }

            // By index: one that comes or goes with another is asked when it is enabled.
            for (var i = 0; i < Variants.Count; i++)
            {
                Variants[i].Fit();
            }
        }

        Layout.Run();
        for (var i = 0; i < Arranged.Count; i++)
        {
            Arranged[i].OnArranged();
        }

        Layout.Run();
        Drawing.Refresh();
    }

    /// <summary>Hands over what the player did since the last frame, in its order, and moves what is moving.</summary>
    internal void Advance()
    {
        Focus.BeginFrame();
        var events = platform.Input.Events;
        for (var i = 0; i < events.Count; i++)
        {
            Pointer.Take(events[i]);
            Focus.Take(events[i]);
        }

        Pointer.Refresh();
        // Also while the game stands still: its menus do not.
        Motions.Advance((float)Math.Min(platform.Clock.RealFrameTime, LongestStep));
    }

    internal void Translate() => platform.Scenes.FindAll<Text>(includeInactive: true).ForEach(static text => text.Translate());

    private void OnChildrenChanged(SceneObject child, SceneObject? parent)
    {
        if (parent is null && child.Transform is RectTransform)
        {
            Drawing.MarkChanged();
        }
        else if (parent?.Transform is RectTransform area)
        {
            Drawing.MarkChanged();
            if (area.Layout.Group is not null)
            {
                area.Layout.MarkChanged();
            }
        }
    }
}
