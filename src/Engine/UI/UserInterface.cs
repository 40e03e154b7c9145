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

    /// <summary>Brings layout and drawing up to date, when everything else of the frame has moved.</summary>
    internal void Arrange()
    {
        if (screenVersion != platform.Screen.Version)
        {
            screenVersion = platform.Screen.Version;
            foreach (var canvas in Drawing.Canvases)
            {
                canvas.CoverScreen();
            }
        }

        Drawing.Refresh();
    }

    private void OnChildrenChanged(SceneObject? parent)
    {
        if (parent is null or { Transform: RectTransform })
        {
            Drawing.MarkChanged();
        }
    }
}
