using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>A component of an interface object. What it changes shows in the next frame.</summary>
public abstract class InterfaceComponent : Component
{
    public RectTransform Area => (RectTransform)Transform;

    /// <summary>Sets a field that the frame depends on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Sets a field that the <see cref="DrawList"/> itself reads, and not only who draws what is in it.</summary>
    protected void ChangeList<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Relist();
        }
    }

    /// <summary>Sets a field that its size, or the places of others, depend on.</summary>
    protected void ChangeLayout<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Rearrange();
        }
    }

    /// <summary>Tells that it may need another size.</summary>
    protected void Rearrange()
    {
        if (IsRunning)
        {
            Area.Layout.MarkChanged();
            Redraw();
        }
    }

    /// <summary>Tells that the frame differs from the last one.</summary>
    protected void Redraw()
    {
        if (IsRunning)
        {
            Platform.Interface.Drawing.MarkRedrawn();
        }
    }

    /// <summary>Tells that other things are drawn, or in another order, or that those above them say something else.</summary>
    protected void Relist()
    {
        if (IsRunning)
        {
            Platform.Interface.Drawing.MarkChanged();
        }
    }

    protected override void OnEnabled() => Relist();

    protected override void OnDisabled() => Platform.Interface.Drawing.MarkChanged();
}
