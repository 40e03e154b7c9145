/*
 * Walks through the text once with a single cursor and fills objects on the way, without building
 * a tree first. ReadValue chooses by the next character and the target type, and calls itself
 * again through ReadMembersOf and ReadList; RecordShape tells what a type consists of, and
 * ValueConversion fits simple values to it. A value of the wrong kind is noted as a misfit and
 * reading goes on, while broken syntax throws JsonReadException. Cursor, depth and notes are never
 * reset, so a reader serves for one text only.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Fennow.Protocol.Json;

/// <summary>
/// Reads one JSON text straight into records. Beyond the standard it takes comments and texts in single quotes,
/// and passes over members that the record does not have.
/// </summary>
internal sealed class JsonReader(string text)
{
    /// <summary>
    /// Filled while reading goes on, so JSonConverter.Read can still report what was noted before a
    /// failure.
    /// </summary>
    private readonly List<string> misfits = [];
    private readonly List<string> unknownMembers = [];
    /// <summary>
    /// Index of the next character to read. Peek moves it past blanks and comments, so a method
    /// that uses it directly relies on an earlier Peek.
    /// </summary>
    private int at;
    /// <summary>
    /// Brackets open at the moment. Open raises it, and whoever called Open lowers it after the
    /// closing bracket.
    /// </summary>
    private int depth;

    public IReadOnlyList<string> Misfits => misfits;

    public IReadOnlyList<string> UnknownMembers => unknownMembers;

    public object? ReadDocument(Type target)
    {
        // Peek also returns 0 for a real NUL character, so the position has to confirm the end. A
        // text of blanks or comments alone counts as empty.
        if (Peek() == '\0' && at == text.Length)
        {
            return null;
        }

        var value = ReadValue(target, out _);
        ExpectEnd();
        return value;
    }

    /// <summary>Members that the text does not have keep their values.</summary>
    public void ReadDocumentInto(object record)
    {
        ReadMembersOf(record);
        ExpectEnd();
    }

    private void ExpectEnd()
    {
        if (Peek() != '\0' || at != text.Length)
        {
            throw Failure("a second value");
        }
    }

    /// <param name="fits">Whether there is a value for the target; its default stands for one that does not fit.</param>
    private object? ReadValue(Type target, out bool fits)
    {
        fits = true;
        switch (Peek())
        {
            // The value is still passed over, so that the cursor stands behind it and the rest of
            // the record can be read.
            case '{' or '[' when ValueConversion.IsSimple(target):
                Skip();
                misfits.Add($"Can't assign an object or a list to type {target}");
                fits = false;
                return null;
            case '{': return ReadMembersOf(RecordShape.Of(target).NewInstance());
            case '[': return ReadList(target);
            case 'n' when TakeWord("null"):
                // Unlike a misfit, this ends the whole reading: null for an int throws, while null
                // for an int? or a class is a fitting value.
                return !target.IsValueType || Nullable.GetUnderlyingType(target) is not null
                    ? null
                    : throw new JsonReadException($"Can't assign null to an instance of type {target}");
        }

        var value = ReadSimple();
        fits = ValueConversion.TryConvert(value, target, out var converted);
        if (!fits)
        {
            misfits.Add($"Can't assign value '{value}' (type {value.GetType()}) to type {target}");
        }

        return converted;
    }

    private object ReadMembersOf(object filled)
    {
        // Taken from the object itself, so a record handed to ReadDocumentInto is filled by its
        // actual type.
        var shape = RecordShape.Of(filled.GetType());
        Open('{');
        for (var more = !TryTake('}'); more; more = NextInList('}'))
        {
            var name = ReadText();
            Take(':');
            if (shape.MapValue is { } valueType)
            {
                ((IDictionary)filled)[name] = ReadValue(valueType, out _) ?? DefaultOf(valueType);
            }
            else if (filled is Envelope { type: { } type } envelope && name == nameof(Envelope.payload))
            {
                // The envelope's own brace is counted in depth, so 1 means that the envelope is
                // the whole document, and an unknown kind then fails the reading. Inside a list it
                // is at 2 or deeper; there the payload is skipped and the member left as it was.
                if (envelope.PayloadRecord(type) is { } record)
                {
                    envelope.payload = ReadValue(record, out _);
                }
                else if (depth > 1)
                {
                    // A newer host may tell of what is unknown here. The other entries of its list are good.
                    Skip();
                }
                else
                {
                    throw new JsonReadException($"No record is called '{type}'");
                }
            }
            else if (shape.Member(name) is { Set: { } set } member)
            {
                var value = ReadValue(member.Type, out var fits);
                // A misfit leaves the member's present value, and so does null for a member that
                // keeps its empty value.
                if (fits && !(value is null && member.KeepsItsEmptyValue))
                {
                    set(filled, value);
                }
            }
            else
            {
                // A member that exists but can't be set is skipped as well, without being reported
                // as unknown.
                if (shape.Member(name) is null)
                {
                    unknownMembers.Add(name);
                }

                Skip();
            }
        }

        depth--;
        (filled as IAfterRead)?.OnAfterRead();
        return filled;
    }

    private object ReadList(Type target)
    {
        var shape = RecordShape.Of(target);
        Open('[');
        // For a type that is no list, [] gives a new instance and [1] fails.
        if (shape.ListElement is not { } elementType)
        {
            // Some peers write a record without members as an empty list.
            depth--;
            return TryTake(']') ? shape.NewInstance() : throw Failure($"a list where {target} is expected");
        }

        // Collected first, because an array needs its length on creation and the text shows it
        // only at the end.
        var elements = new List<object?>();
        for (var more = !TryTake(']'); more; more = NextInList(']'))
        {
            // A misfit still takes its place, so later elements keep their index: for a simple
            // element type int, [1, {}, 3] becomes 1, 0, 3.
            elements.Add(ReadValue(elementType, out _) ?? DefaultOf(elementType));
        }

        depth--;
        var filled = target.IsArray ? Array.CreateInstance(elementType, elements.Count) : (IList)shape.NewInstance();
        for (var i = 0; i < elements.Count; i++)
        {
            // An array is an IList too, but of fixed size: Add would throw, so it is filled by
            // index.
            if (target.IsArray)
            {
                filled[i] = elements[i];
            }
            else
            {
                filled.Add(elements[i]);
            }
        }

        return filled;
    }

    /// <summary>
    /// For a nullable value type CreateInstance returns null, so a null element of an int? list
    /// stays null.
    /// </summary>
    private static object? DefaultOf(Type type) => type.IsValueType ? Activator.CreateInstance(type) : null;

    /// <summary>
    /// Checks syntax and nesting as strictly as a normal reading, but notes no misfits or unknown
    /// members.
    /// </summary>
    private void Skip()
    {
        if (Peek() is '{' or '[')
        {
            var isObject = Peek() == '{';
            var end = isObject ? '}' : ']';
            Open(Peek());
            for (var more = !TryTake(end); more; more = NextInList(end))
            {
                if (isObject)
                {
                    ReadText();
                    Take(':');
                }

                Skip();
            }

            depth--;
        }
        else if (!TakeWord("null"))
        {
            ReadSimple();
        }
    }

    private object ReadSimple() => Peek() switch
    {
        '"' or '\'' => ReadText(),
        't' when TakeWord("true") => true,
        'f' when TakeWord("false") => false,
        '-' or (>= '0' and <= '9') => ReadNumber(),
        _ => throw Failure("no value"),
    };

    private object ReadNumber()
    {
        var start = at;
        TryTake('-');
        var first = at;
        TakeDigits();
        var isWhole = true;
        // Refuses 007 and -01, but lets 0, -0 and 0.5 pass. TakeDigits has made sure that there is
        // a character at first.
        if (text[first] == '0' && at > first + 1)
        {
            throw Failure("a number that begins with 0");
        }

        if (at < text.Length && text[at] == '.')
        {
            at++;
            TakeDigits();
            isWhole = false;
        }

        if (at < text.Length && text[at] is 'e' or 'E')
        {
            at++;
            at += at < text.Length && text[at] is '+' or '-' ? 1 : 0;
            TakeDigits();
            isWhole = false;
        }

        // The smallest type that holds the number is chosen: 5 is an int, 2147483648 a long. A
        // point or an exponent makes it a double even if the value is whole, as in 1e2.
        var digits = text.AsSpan(start, at - start);
        if (isWhole && int.TryParse(digits, CultureInfo.InvariantCulture, out var small))
        {
            return small;
        }

        if (isWhole && long.TryParse(digits, CultureInfo.InvariantCulture, out var large))
        {
            return large;
        }

        // A whole number beyond 64 bits ends here too: as a fraction it fits no whole member, and the caller hears of it.
        return double.Parse(digits, CultureInfo.InvariantCulture);
    }

    private void TakeDigits()
    {
        var start = at;
        while (at < text.Length && char.IsAsciiDigit(text[at]))
        {
            at++;
        }

        if (at == start)
        {
            throw Failure("no digit in a number");
        }
    }

    private string ReadText()
    {
        var quote = Peek();
        if (quote is not ('"' or '\''))
        {
            throw Failure("no text");
        }

        var start = ++at;
        // If the closing quote comes before any backslash, the text is cut out in one piece.
        // Otherwise it is built below, character by character. The other kind of quote needs no
        // escape within the text.
        var end = text.AsSpan(start).IndexOfAny(quote, '\\');
        if (end >= 0 && text[start + end] == quote)
        {
            at = start + end + 1;
            return text.Substring(start, end);
        }

        var read = new StringBuilder();
        while (at < text.Length && text[at] != quote)
        {
            read.Append(text[at] == '\\' ? ReadEscape() : text[at++]);
        }

        // Steps over the closing quote. If the loop ran to the end of the text instead, the step
        // leads past its length, and that shows the missing quote.
        return ++at <= text.Length ? read.ToString() : throw Failure("an end within a text");
    }

    private char ReadEscape()
    {
        var letter = at + 1 < text.Length ? text[at + 1] : '\0';
        at += 2;
        if (letter == 'u' && at + 4 <= text.Length
            && ushort.TryParse(text.AsSpan(at, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit))
        {
            at += 4;
            return (char)unit;
        }

        return letter switch
        {
            'n' => '\n',
            'r' => '\r',
            't' => '\t',
            'f' => '\f',
            'b' => '\b',
            '"' or '\'' or '\\' or '/' => letter,
            _ => throw Failure("an unknown escape"),
        };
    }

    private void Open(char bracket)
    {
        Take(bracket);
        // Reading is recursive, so this limit also bounds the use of the stack. A depth of exactly
        // MaxDepth is allowed.
        if (++depth > JsonWriter.MaxDepth)
        {
            throw Failure("more nesting than any record has");
        }
    }

    /// <returns>Whether the list or object goes on.</returns>
    private bool NextInList(char end)
    {
        if (TryTake(end))
        {
            return false;
        }

        // After a comma the callers read another entry at once, so [1,] fails there.
        Take(',');
        return true;
    }

    private void Take(char expected)
    {
        if (!TryTake(expected))
        {
            throw Failure($"no '{expected}'");
        }
    }

    private bool TryTake(char expected)
    {
        var found = Peek() == expected;
        at += found ? 1 : 0;
        return found;
    }

    /// <summary>
    /// Passes no blanks itself, so callers Peek first. What follows the word is not looked at: in
    /// nullx the x fails at the next step.
    /// </summary>
    private bool TakeWord(string word)
    {
        var found = string.CompareOrdinal(text, at, word, 0, word.Length) == 0;
        at += found ? word.Length : 0;
        return found;
    }

    /// <summary>The next character that counts, or 0 at the end.</summary>
    private char Peek()
    {
        // Goes round again after each blank or comment, as they may alternate. The returned
        // character is not consumed, so a second call gives the same one.
        while (at < text.Length)
        {
            if (text[at] is ' ' or '\t' or '\r' or '\n')
            {
                at++;
            }
            else if (string.CompareOrdinal(text, at, "//", 0, 2) == 0)
            {
                PassComment("\n", endsWithText: true);
            }
            else if (string.CompareOrdinal(text, at, "/*", 0, 2) == 0)
            {
                PassComment("*/", endsWithText: false);
            }
            else
            {
                return text[at];
            }
        }

        return '\0';
    }

    private void PassComment(string end, bool endsWithText)
    {
        var found = text.IndexOf(end, at + 2, StringComparison.Ordinal);
        at = found >= 0 ? found + end.Length : endsWithText ? text.Length : throw Failure("a comment without an end");
    }

    /// <summary>
    /// Only builds the exception; the caller throws it. The position is the cursor's, counted from
    /// 0, and may lie behind the faulty character.
    /// </summary>
    private JsonReadException Failure(string found) => new($"The JSON text has {found} at character {at}");
}
