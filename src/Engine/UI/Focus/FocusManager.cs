using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>
/// Knows which control the keyboard means. Tab and the arrows move on, Enter presses, Escape is the back key; a press
/// of the pointer takes the focus along.
/// </summary>
public sealed class FocusManager
{
    private readonly UserInterface userInterface;
    private readonly FocusSearch search;
    private SceneObject? selected;

    internal FocusManager(UserInterface userInterface) => (this.userInterface, search) = (userInterface, new FocusSearch(userInterface));

    /// <summary>What lies open over a screen, such as a menu, closes itself at the back key and returns true; nobody else hears of that press.</summary>
    public event Func<bool>? Dismissing;

    public SceneObject? Selected => selected is { IsActive: true, Exists: true } ? selected : null;

    /// <summary>Whether the player uses the keyboard, and so has to see where the focus is.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>Whether the back key was pressed in this frame. A field that was left with the same key used it up.</summary>
    public bool IsBackPressed { get; private set; }

    /// <summary>Whether keys could get to it: no veil lies before it.</summary>
    public bool IsReachable(SceneObject target) => search.IsReachable(target);

    public void Select(SceneObject? next)
    {
        var old = selected;
        if (old == next)
        {
            return;
        }

        selected = next;
        if (old is { Exists: true })
        {
            old.Get<ISelectable>()?.OnDeselected();
        }

        // Leaving the old one may have chosen another.
        if (selected == next)
        {
            next?.Get<ISelectable>()?.OnSelected();
        }
    }

    /// <summary>For a focus on a safe answer: shows it also to a player who has used no key yet, so that one Enter is enough.</summary>
    public void Reveal() => IsVisible = true;

    /// <summary>What the keyboard means now: not the button that opened a prompt, while that prompt lies over it.</summary>
    internal SceneObject? Reachable => Selected is { } target && search.IsReachable(target) ? target : null;

    internal void BeginFrame() => IsBackPressed = false;

    internal void FollowPointer(SceneObject? target)
    {
        IsVisible = false;
        while (target is not null && target.Get<ISelectable>() is null)
        {
            target = target.Parent;
        }

        Select(target);
    }

    internal void Take(InputEvent input)
    {
        if (input is TextTyped or KeyPressed)
        {
            // A key right after a change means what the change has made.
            userInterface.Arrange();
        }

        switch (input)
        {
            case TextTyped typed:
                Reachable?.Get<ITextInputHandler>()?.TakeText(typed.Text);
                break;
            case KeyPressed key when Reachable?.Get<IKeyHandler>()?.TakeKey(key) != true:
                Use(key);
                break;
        }
    }

    /// <summary>Where nothing has the focus yet, the first key only shows where it is.</summary>
    private void MoveTowards(Vector2 direction) =>
        Show(Reachable is { Transform: RectTransform } from ? search.Towards(from, direction) : search.Next(null, 1));

    private void Show(Control? next)
    {
        IsVisible = true;
        if (next is not null)
        {
            Select(next.Object);
            for (var above = next.Object; above is not null; above = above.Parent)
            {
                above.Get<ScrollView>()?.Reveal(next.Area);
            }
        }
    }

    private void Use(KeyPressed key)
    {
        switch (key.Key)
        {
            case Key.Escape when !key.IsRepeat:
                IsBackPressed = Dismissing?.Invoke() != true;
                break;
            case Key.Enter when !key.IsRepeat && IsVisible:
                Reachable?.Get<ISubmitted>()?.OnSubmitted();
                break;
            case Key.Enter when !key.IsRepeat:
                // After the pointer, Enter first shows what it would press: that may cost something.
                IsVisible = Reachable is not null;
                break;
            case Key.Tab:
                Show(search.Next(Selected, key.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1));
                break;
            case Key.Left:
                MoveTowards(-Vector2.UnitX);
                break;
            case Key.Right:
                MoveTowards(Vector2.UnitX);
                break;
            case Key.Up:
                MoveTowards(Vector2.UnitY);
                break;
            case Key.Down:
                MoveTowards(-Vector2.UnitY);
                break;
        }
    }
}
