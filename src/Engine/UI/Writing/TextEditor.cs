using System.Globalization;

namespace Fennow.Engine.UI;

/// <summary>A text being written: where the caret stands, what is selected, and what each key does to it.</summary>
public sealed class TextEditor
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>Where the selection began; the caret is its other end.</summary>
    public int Anchor { get; private set; }

    public int SelectionStart => Math.Min(Caret, Anchor);

    public int SelectionEnd => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selection => Text[SelectionStart..SelectionEnd];

    /// <summary>0: any length.</summary>
    public int Limit { get; set; }

    public bool AllowsLines { get; set; }

    /// <summary>Puts in another text, with the caret behind it.</summary>
    public void Reset(string text)
    {
        Text = "";
        Caret = Anchor = 0;
        Insert(text);
    }

    /// <summary>Writes in place of what is selected; what is too long is cut off.</summary>
    public void Insert(string text)
    {
        text = Cleaned(text);
        DeleteSelection();
        if (Limit > 0 && Text.Length + text.Length > Limit)
        {
            text = WholeStart(text, Math.Max(0, Limit - Text.Length));
        }

        Text = Text.Insert(Caret, text);
        Caret = Anchor = Caret + text.Length;
    }

    /// <param name="step">-1 back, 1 forward.</param>
    public void Delete(int step, bool byWord)
    {
        if (!HasSelection)
        {
            Caret = Next(Caret, step, byWord);
        }

        DeleteSelection();
    }

    public void Move(int step, bool byWord, bool selects)
    {
        // Without more selecting, an arrow goes to the end of what is selected.
        Place(HasSelection && !selects ? (step < 0 ? SelectionStart : SelectionEnd) : Next(Caret, step, byWord), selects);
    }

    public void Place(int caret, bool selects)
    {
        Caret = Math.Clamp(caret, 0, Text.Length);
        Anchor = selects ? Anchor : Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    /// <summary>How many characters a layout places before a place in the text: those that take two count once there.</summary>
    public int CharactersBefore(int place)
    {
        var count = 0;
        for (var i = 0; i < place; i++)
        {
            count += char.IsLowSurrogate(Text[i]) ? 0 : 1;
        }

        return count;
    }

    /// <summary>The place in the text before which a layout has that many characters.</summary>
    public int PlaceOf(int character)
    {
        var place = 0;
        while (place < Text.Length && character > 0)
        {
            place += char.IsHighSurrogate(Text[place]) ? 2 : 1;
            character--;
        }

        return Math.Min(place, Text.Length);
    }

    private static bool IsWordPart(char character) => char.IsLetterOrDigit(character) || char.IsSurrogate(character);

    /// <summary>As much of the start as fits without cutting a character in two.</summary>
    private static string WholeStart(string text, int length)
    {
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length)
        {
            end = next;
        }

        return text[..end];
    }

    private string Cleaned(string text) =>
        string.Concat(text.Where(character => !char.IsControl(character) || (character == '\n' && AllowsLines)));

    private void DeleteSelection()
    {
        var start = SelectionStart;
        Text = Text.Remove(start, SelectionEnd - start);
        Caret = Anchor = start;
    }

    private int Next(int from, int step, bool byWord)
    {
        var place = NextCharacter(from, step);
        while (byWord && place > 0 && place < Text.Length && !(IsWordPart(Text[place]) && !IsWordPart(Text[place - 1])))
        {
            place = NextCharacter(place, step);
        }

        return place;
    }

    private int NextCharacter(int from, int step)
    {
        if (step > 0)
        {
            return from < Text.Length ? from + StringInfo.GetNextTextElementLength(Text, from) : from;
        }

        // Only from the front can it be told what belongs to one character.
        var place = 0;
        while (place < from && place + StringInfo.GetNextTextElementLength(Text, place) is var next && next < from)
        {
            place = next;
        }

        return place;
    }
}
