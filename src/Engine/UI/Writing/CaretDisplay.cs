/*
 * Shows where a TextEditor's caret and selection lie on a laid-out text, reading the editor
 * without changing it. Show switches it on and off with the focus by entering it in the
 * interface's Arranged and Motions or taking it out of Arranged. While it is on, OnArranged sets
 * the marks between the two layout runs of Arrange, when the text has its places and moved areas
 * can still be laid out, and Move blinks the caret.
 */
using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.UI;

/// <summary>Draws the caret and the selection of a text that is being written, and keeps the caret in sight.</summary>
internal sealed class CaretDisplay(Text text, TextEditor editor) : IArranged, IMoving
{
    private const float CaretWidth = 4;
    private const float BlinkSeconds = 0.55f;

    private static readonly Color selectionColor = Color.FromHex("#4FE0C059");

    private readonly List<Image> selections = [];
    private Image? caret;
    private bool isShown;
    private float sinceChange;

    private UserInterface Interface => text.Platform.Interface;

    public void Show(bool isFocused)
    {
        // Each call restarts the blinking, even with the same focus, so the caret stays lit while
        // the player types.
        sinceChange = 0;
        // Without this return, each edit would enter the object in Arranged again.
        if (isFocused == isShown)
        {
            return;
        }

        isShown = isFocused;
        if (isFocused)
        {
            Interface.Arranged.Add(this);
            Interface.Motions.Start(this);
        }
        else
        {
            Interface.Arranged.Remove(this);
            caret?.Object.SetActive(false);
            selections.ForEach(static selection => selection.Object.SetActive(false));
            KeepInSight(text.Placed.CaretAt(0));
        }
    }

    public bool Move(float seconds)
    {
        sinceChange += seconds;
        if (isShown && caret is not null)
        {
            // Lit for the first half of every 1.1 seconds: at 0.6 it is dark, at 1.2 the remainder
            // of 0.1 lights it again.
            caret.IsEnabled = sinceChange % (2 * BlinkSeconds) < BlinkSeconds;
        }

        return isShown;
    }

    public void OnArranged()
    {
        var place = text.Placed.CaretAt(editor.CharactersBefore(editor.Caret));
        caret ??= Create(Color.White);
        Put(caret, new Rect(place.X - (CaretWidth / 2), place.Y, CaretWidth, place.Height));
        MarkSelection();
        KeepInSight(place);
    }

    /// <summary>One mark for each line.</summary>
    private void MarkSelection()
    {
        var used = 0;
        var end = editor.CharactersBefore(editor.SelectionEnd);
        var first = text.Placed.CaretAt(editor.CharactersBefore(editor.SelectionStart));
        var last = first;
        // Another Y means another line: the mark so far ends at the last place before it, and a
        // new one begins here.
        for (var character = editor.CharactersBefore(editor.SelectionStart) + 1; character <= end; character++)
        {
            var next = text.Placed.CaretAt(character);
            if (next.Y != first.Y)
            {
                Mark(first, last);
                first = next;
            }

            last = next;
        }

        Mark(first, last);
        for (; used < selections.Count; used++)
        {
            selections[used].Object.SetActive(false);
        }

        void Mark(Rect from, Rect to)
        {
            // With nothing selected both ends are the same place, so no mark is made.
            if (to.X > from.X)
            {
                if (used == selections.Count)
                {
                    selections.Add(Create(selectionColor));
                }

                Put(selections[used++], new Rect(from.Min, new Vector2(to.X - from.X, from.Height)));
            }
        }
    }

    private void KeepInSight(Rect place)
    {
        if (text.Area.Parent is not RectTransform view)
        {
            return;
        }

        var standing = new Vector2(text.Area.LocalPosition.X, text.Area.LocalPosition.Y);
        var (min, max) = (place.Min + standing, place.Max + standing);
        // Missing is positive where the place begins before the view, spare negative where it ends
        // beyond it. In a view from 0 to 200, a caret from 210 to 214 gives a spare of -14, and
        // the text moves 14 to the left.
        var (missing, spare) = (Vector2.Max(view.Rect.Min - min, Vector2.Zero), Vector2.Min(view.Rect.Max - max, Vector2.Zero));
        // A text that has room all by itself stays where the template put it.
        var isLarger = new Vector2(text.Area.Size.X > view.Size.X ? 1 : 0, text.Area.Size.Y > view.Size.Y ? 1 : 0);
        text.Area.AnchoredPosition = isLarger == Vector2.Zero ? Vector2.Zero : text.Area.AnchoredPosition + ((missing + spare) * isLarger);
    }

    private static void Put(Image mark, Rect place)
    {
        mark.Object.SetActive(true);
        mark.Area.Size = place.Size;
        mark.Area.LocalPosition = new Vector3(place.Min, 0);
    }

    private Image Create(Color color)
    {
        var created = new SceneObject(text.Platform, "mark", isInterface: true);
        var image = created.Add<Image>();
        (image.Sprite, image.Color, image.TakesPointer) = ("white", color, false);
        // Put gives the lower left corner as the position, which holds only with this pivot.
        image.Area.Pivot = Vector2.Zero;
        created.SetParent(text.Object, keepsWorldPlacement: false);
        return image;
    }
}
