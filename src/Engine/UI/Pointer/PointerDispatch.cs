/*
 * Finds the object that a pointer event goes to and calls its components. PointerRouter first asks
 * FindHandler, which climbs the tree, and then passes the result to Send, which stays on that one
 * object. Both rest on the same AnswersTo test, so what is found is also what gets called. Nothing
 * is kept between calls; the state of the press lives in the router and its PointerEvent.
 */
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>Which component answers to which event, and the call itself.</summary>
internal static class PointerDispatch
{
    /// <summary>The object itself or the nearest one above it that answers to the event.</summary>
    public static SceneObject? FindHandler(SceneObject? target, PointerEventKind kind)
    {
        // Starts with the target itself: a click on a label that does not answer, inside a button
        // that does, tests the label, then its parent, and returns the button. A null target skips
        // the loop and gives null.
        for (var tested = target; tested is not null; tested = tested.Parent)
        {
            if (AnswersTo(tested, kind))
            {
                return tested;
            }
        }

        return null;
    }

    /// <summary>Calls all components of the object that answer to the event.</summary>
    public static bool Send(SceneObject target, PointerEventKind kind, PointerEvent pointer)
    {
        var wasHeard = false;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            // Tested right before its call, because a handler called earlier in this loop may have
            // stopped or destroyed this component.
            if (!component.IsRunning || !component.Exists || !AnswersTo(component, kind))
            {
                continue;
            }

            // Set before the call, so a handler that throws still counts as having heard the
            // event.
            wasHeard = true;
            try
            {
                Call(component, kind, pointer);
            }
            catch (Exception error)
            {
                // The error ends here, so the remaining components still get the event and the
                // router can finish its own steps.
                target.Platform.Log.Exception(error, $"{component.GetType().Name} on \"{target.Name}\": {error.Message}");
            }
        }

        return wasHeard;
    }

    private static bool AnswersTo(SceneObject tested, PointerEventKind kind)
    {
        var components = tested.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].IsRunning && AnswersTo(components[i], kind))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// A trigger is judged by its entries alone, even if a subclass implements one of the
    /// interfaces. The last arm takes Wheel and any kind without an arm of its own, so a new kind
    /// needs one here and a case in Call.
    /// </summary>
    private static bool AnswersTo(Component component, PointerEventKind kind) => component is PointerTrigger trigger
        ? trigger.AnswersTo(kind)
        : kind switch
        {
            PointerEventKind.Down => component is IPointerDown,
            PointerEventKind.Up => component is IPointerUp,
            PointerEventKind.Click => component is IPointerClick,
            PointerEventKind.Enter => component is IPointerEnter,
            PointerEventKind.Exit => component is IPointerExit,
            PointerEventKind.DragBegin => component is IDragBegin,
            PointerEventKind.Drag => component is IDrag,
            PointerEventKind.DragEnd => component is IDragEnd,
            _ => component is IWheel,
        };

    private static void Call(Component component, PointerEventKind kind, PointerEvent pointer)
    {
        if (component is PointerTrigger trigger)
        {
            trigger.Call(kind, pointer);
            return;
        }

        // The casts rely on Send having tested AnswersTo with the same kind.
        switch (kind)
        {
            case PointerEventKind.Down:
                ((IPointerDown)component).OnPointerDown(pointer);
                break;
            case PointerEventKind.Up:
                ((IPointerUp)component).OnPointerUp(pointer);
                break;
            case PointerEventKind.Click:
                ((IPointerClick)component).OnPointerClick(pointer);
                break;
            case PointerEventKind.Enter:
                ((IPointerEnter)component).OnPointerEnter(pointer);
                break;
            case PointerEventKind.Exit:
                ((IPointerExit)component).OnPointerExit(pointer);
                break;
            case PointerEventKind.DragBegin:
                ((IDragBegin)component).OnDragBegin(pointer);
                break;
            case PointerEventKind.Drag:
                ((IDrag)component).OnDrag(pointer);
                break;
            case PointerEventKind.DragEnd:
                ((IDragEnd)component).OnDragEnd(pointer);
                break;
            case PointerEventKind.Wheel:
                ((IWheel)component).OnWheel(pointer);
                break;
        }
    }
}
