using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>Finds the controls that the keyboard can go to: those that the pointer could reach too.</summary>
internal sealed class FocusSearch(UserInterface userInterface)
{
    private readonly List<Control> found = [];

    /// <summary>The next one in the order in which they stand, round and round.</summary>
    public Control? Next(SceneObject? from, int step)
    {
        FindAll();
        var current = found.FindIndex(control => control.Object == from);
        if (found.Count == 0)
        {
            return null;
        }

        return current < 0 ? found[step > 0 ? 0 : ^1] : found[(current + step + found.Count) % found.Count];
    }

    /// <summary>The nearest one in a direction; what lies aside counts as twice as far.</summary>
    public Control? Towards(SceneObject from, Vector2 direction)
    {
        FindAll();
        var start = CenterOf(from);
        Control? best = null;
        var shortest = float.PositiveInfinity;
        foreach (var control in found)
        {
            var way = CenterOf(control.Object) - start;
            var ahead = Vector2.Dot(way, direction);
            var aside = (way - (ahead * direction)).Length();
            if (control.Object != from && ahead > 1 && ahead + (2 * aside) < shortest)
            {
                shortest = ahead + (2 * aside);
                best = control;
            }
        }

        return best;
    }

    private static Vector2 CenterOf(SceneObject target) => ((RectTransform)target.Transform).Bounds.Center;

    private void FindAll()
    {
        userInterface.Arrange();
        found.Clear();
        foreach (var item in userInterface.Drawing.Items)
        {
            if (item.TakesPointer
                && item.Source.Object.GetInParents<Control>() is { TakesFocus: true, IsRunning: true } control
                && !found.Contains(control)
                && IsReachable(control, item.Clip))
            {
                found.Add(control);
            }
        }
    }

    /// <summary>Whether no other canvas, such as that of a prompt, lies before it.</summary>
    private bool IsReachable(Control control, Rect clip)
    {
        // A row that was scrolled out of sight counts as lying at the edge of its list.
        var point = Vector2.Clamp(control.Area.Bounds.Center, clip.Min, clip.Max - Vector2.One);
        return userInterface.Pointer.FindGraphic(point) is not { } front || CanvasOf(front.Object) == CanvasOf(control.Object);
    }

    private static Canvas? CanvasOf(SceneObject target)
    {
        Canvas? outermost = null;
        for (var above = target; above is not null; above = above.Parent)
        {
            outermost = above.Get<Canvas>() ?? outermost;
        }

        return outermost;
    }
}
