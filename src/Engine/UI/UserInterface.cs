using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>The interface of one running game: what of it is drawn, and where.</summary>
public sealed class UserInterface
{
    private readonly Platform platform;
    private int screenVersion;

    internal UserInterface(Platform platform)
    {
        this.platform = platform;
        platform.Objects.ChildrenChanged += OnChildrenChanged;
    }

    /// <summary>What there is to see, from back to front.</summary>
    public DrawList Drawing { get; } = new();

    internal LayoutQueue Layout { get; } = new();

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
        }

        Layout.Run();
        Drawing.Refresh();
    }

    private void OnChildrenChanged(SceneObject? parent)
    {
        if (parent is null)
        {
            Drawing.MarkChanged();
        }
        else if (parent.Transform is RectTransform area)
        {
            Drawing.MarkChanged();
            if (area.Layout.Group is not null)
            {
                area.Layout.MarkChanged();
            }
        }
    }
}
