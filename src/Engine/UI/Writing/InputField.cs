/*
 * Joins a TextEditor, which holds the text and caret, to the elements that show them. Focus, keys,
 * written text and the pointer arrive through the handlers, which ignore writing and caret placing
 * until OnSelected has set IsFocused. Whatever touches the editor goes through Edit or Set; both
 * compare the text before and after and end in Show, which brings content, caret, placeholder and
 * glow up to date and only then raises Changed.
 */
using System.Numerics;
using Fennow.Engine.Input;

namespace Fennow.Engine.UI;

/// <summary>
/// Takes what the player writes. Enter submits, Escape leaves it and brings back what it held before. With several
/// lines, Enter begins a new one and submits together with Control.
/// </summary>
public class InputField : Control, ITextInputHandler, IKeyHandler, IDrag
{
    private readonly TextEditor editor = new();
    private CaretDisplay? marks;

    /// <summary>It got the focus. All events tell the text.</summary>
    public event Action<string>? Selected;

    public event Action<string>? Changed;

    public event Action<string>? Submitted;

    /// <summary>
    /// Raised once for each focus that was taken, also when the field is disabled while it has it.
    /// </summary>
    public event Action<string>? Deselected;

    public string Value
    {
        get => editor.Text;
        set => Set(value);
    }

    /// <summary>What Escape brings back: the text that the field held when it got the focus.</summary>
    public string RestoredValue { get; set; } = "";

    /// <summary>0: any length.</summary>
    public int Limit
    {
        get => editor.Limit;
        // A lower limit cuts nothing from the text already held; it counts from the next
        // insertion.
        set => editor.Limit = value;
    }

    public bool HasLines
    {
        get => editor.AllowsLines;
        set => editor.AllowsLines = value;
    }

    public bool IsFocused { get; private set; }

    /// <summary>Shows what is written.</summary>
    public Text? Content { get; set; }

    /// <summary>Seen while nothing is written.</summary>
    public Graphic? Placeholder { get; set; }

    /// <summary>Seen while it has the focus.</summary>
    public Graphic? Glow { get; set; }

    /// <param name="tells">Whether to raise the event, which a screen that only shows a value does not want.</param>
    public void Set(string value, bool tells = true)
    {
        var before = editor.Text;
        editor.Reset(value);
        // Compared after the editor has cleaned and cut the value: with a limit of 3, setting
        // "abcd" over "abc" raises nothing.
        Show(tells && before != editor.Text);
    }

    /// <summary>Gives it the focus, so that the player can write at once.</summary>
    public void Activate() => Platform.Interface.Focus.Select(Object);

    public override void OnSelected()
    {
        // IsFocused stays false here, so text and keys are refused even though the object is
        // selected.
        if (!IsInteractable())
        {
            return;
        }

        IsFocused = true;
        RestoredValue = editor.Text;
        if (Platform.Interface.Focus.IsVisible)
        {
            // The first thing written then replaces the whole text.
            editor.SelectAll();
        }

        Show(hasChanged: false);
        Selected?.Invoke(editor.Text);
    }

    public override void OnDeselected()
    {
        if (IsFocused)
        {
            IsFocused = false;
            Show(hasChanged: false);
            Deselected?.Invoke(editor.Text);
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        // This sets the anchor as well as the caret; dragging then moves only the caret, which
        // selects what lies between.
        base.OnPointerDown(pointer);
        PlaceCaret(pointer, selects: false);
    }

    public void OnDrag(PointerEvent pointer) => PlaceCaret(pointer, selects: true);

    public void TakeText(string text)
    {
        if (IsFocused)
        {
            Edit(() => editor.Insert(text));
        }
    }

    public bool TakeKey(KeyPressed key)
    {
        if (!IsFocused || key.Key == Key.Tab)
        {
            return false;
        }

        var byWord = key.Modifiers.HasFlag(KeyModifiers.Control);
        var selects = key.Modifiers.HasFlag(KeyModifiers.Shift);
        switch (key.Key)
        {
            case Key.Escape:
                // The text goes back before the focus is given up, so that whoever hears of the
                // loss finds the restored text.
                Set(RestoredValue);
                Platform.Interface.Focus.Select(null);
                break;
            case Key.Enter when HasLines && !byWord:
                Edit(() => editor.Insert("\n"));
                break;
            case Key.Enter:
                // From now on Escape brings back what was submitted, not what the field held when
                // it got the focus.
                RestoredValue = editor.Text;
                Submitted?.Invoke(editor.Text);
                break;
            case Key.Backspace or Key.Delete:
                Edit(() => editor.Delete(key.Key == Key.Delete ? 1 : -1, byWord));
                break;
            case Key.Left or Key.Right:
                Edit(() => editor.Move(key.Key == Key.Right ? 1 : -1, byWord, selects));
                break;
            case Key.Up or Key.Down:
                // Up is a positive step because heights grow upwards.
                Edit(() => MoveLine(key.Key == Key.Up ? 1 : -1, selects));
                break;
            case Key.Home or Key.End:
                // Both go to the ends of the whole text, not of the line.
                Edit(() => editor.Place(key.Key == Key.Home ? 0 : editor.Text.Length, selects));
                break;
            // Without Control these keys do nothing here; the letters themselves come through
            // TakeText.
            case Key.A or Key.C or Key.X or Key.V when byWord:
                UseClipboard(key.Key);
                break;
        }

        // While writing, no key means anything else.
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show(hasChanged: false);
    }

    protected override void OnDisabled()
    {
        // Goes first, so that the caret leaves the interface's lists and Deselected is raised;
        // without the focus it does nothing.
        OnDeselected();
        base.OnDisabled();
    }

    private void UseClipboard(Key key)
    {
        var clipboard = Platform.Device.Clipboard;
        // Copies before the edit below removes the selection. With nothing selected the clipboard
        // keeps what it has.
        if (key is Key.C or Key.X && editor.HasSelection)
        {
            clipboard.Text = editor.Selection;
        }

        Edit(() =>
        {
            if (key == Key.A)
            {
                editor.SelectAll();
            }
            else if (key == Key.V)
            {
                editor.Insert(clipboard.Text);
            }
            else if (key == Key.X && editor.HasSelection)
            {
                editor.Insert("");
            }
        });
    }

    private void PlaceCaret(PointerEvent pointer, bool selects)
    {
        if (IsFocused && Content is not null)
        {
            var point = Content.Area.ToLocal(new Vector3(pointer.Position, 0));
            Edit(() => editor.Place(CharacterAt(new Vector2(point.X, point.Y)), selects));
        }
    }

    private void MoveLine(int step, bool selects)
    {
        if (Content is not null && HasLines)
        {
            var caret = Content.Placed.CaretAt(editor.CharactersBefore(editor.Caret));
            // Aims one caret height from the caret's middle: with a caret from 40 to 60, up asks
            // for the character at 70 and down for the one at 30.
            editor.Place(CharacterAt(caret.Center + new Vector2(0, step * caret.Height)), selects);
        }
    }

    /// <summary>
    /// The layout counts a surrogate pair as one character, the string as two: in a text of a
    /// letter, an emoji made of one pair and a letter, character 2 is place 3. Callers must have
    /// checked Content.
    /// </summary>
    private int CharacterAt(Vector2 point) => editor.PlaceOf(Content!.Placed.CharacterAt(point));

    private void Edit(Action edit)
    {
        var before = editor.Text;
        edit();
        // Moving the caret leaves the text equal, so it refreshes the display without raising
        // Changed.
        Show(before != editor.Text);
    }

    private void Show(bool hasChanged)
    {
        if (Content is not null)
        {
            // What the player writes is shown as it stands, even if it looks like markup.
            Content.HasMarkup = false;
            Content.Value = editor.Text;
            marks ??= new CaretDisplay(Content, editor);
            marks.Show(IsFocused);
        }

        if (Placeholder is not null)
        {
            Placeholder.IsEnabled = editor.Text.Length == 0;
        }

        if (Glow is not null)
        {
            Glow.IsEnabled = IsFocused;
        }

        if (hasChanged)
        {
            // Comes last, so a listener that sets Value again finds this update complete.
            Changed?.Invoke(editor.Text);
        }
    }
}
