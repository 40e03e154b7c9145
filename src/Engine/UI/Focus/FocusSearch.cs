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

    /// <summary>Whether the pointer could press it: nothing, such as the veil of a prompt, lies before it.</summary>
    public bool IsReachable(SceneObject target)
    {
        // The world lies behind the whole interface, and a veil covers the viewport's middle where bars and buttons do not.
        if (target.Transform is not RectTransform area)
        {
            return userInterface.Pointer.FindGraphic(target.Platform.Screen.Size / 2) is null;
        }

        if (!IsShown(target))
        {
            return false;
        }

        // What was scrolled out of sight can be reached when its list can.
        var point = area.Bounds.Center;
        for (var above = target.Parent; above is not null; above = above.Parent)
        {
            if (above.Get<ScrollView>() is { } view && !view.Area.Contains(point))
            {
                (target, point) = (above, view.Area.Bounds.Center);
            }
        }

        var front = userInterface.Pointer.FindGraphic(point)?.Object;
        while (front is not null && front != target)
        {
            front = front.Parent;
        }

        return front is not null;
    }

    private static bool IsShown(SceneObject? target) => target is null
        || (target.Get<Canvas>() is not { IsRunning: false } && target.Get<CanvasGroup>() is not { IsRunning: true, TakesPointer: false } && IsShown(target.Parent));

    private static Vector2 CenterOf(SceneObject target) => ((RectTransform)target.Transform).Bounds.Center;

    private void FindAll()
    {
        found.Clear();
        foreach (var canvas in userInterface.Drawing.Canvases.Where(static canvas => canvas.IsTopmost).OrderBy(static canvas => canvas.Order))
        {
            canvas.Object.GetAll(found);
        }

        found.RemoveAll(control => control is not { TakesFocus: true, IsRunning: true } || !IsReachable(control.Object));
    }
}
