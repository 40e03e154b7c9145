using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>A component of an interface object. What it changes shows in the next picture.</summary>
public abstract class InterfaceComponent : Component
{
    public RectTransform Area => (RectTransform)Transform;

    /// <summary>Sets a field that the picture depends on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Tells that the picture differs from the last one.</summary>
    protected void Redraw()
    {
        if (IsRunning)
        {
            Platform.Interface.Drawing.MarkChanged();
        }
    }

    protected override void OnEnabled() => Redraw();

    protected override void OnDisabled() => Platform.Interface.Drawing.MarkChanged();
}
