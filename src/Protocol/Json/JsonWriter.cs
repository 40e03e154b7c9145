using System.Collections;
using System.Globalization;
using System.Text;

namespace Fennow.Protocol.Json;

/// <summary>Writes one value with everything in it.</summary>
internal sealed class JsonWriter
{
    /// <summary>Also ends the writing of records that hold each other.</summary>
    public const int MaxDepth = 100;

    private readonly StringBuilder text = new();
    private int depth;

    public void Write(object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case string s: WriteText(s); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case Enum member: WriteEnumeration(member); break;
            case int or long or byte or sbyte or short or ushort or uint or ulong or decimal:
                text.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            case float number: WriteFraction(number); break;
            case double number: WriteFraction(number); break;
            case char letter: WriteText(letter.ToString()); break;
            case DateTime time: WriteText(time.ToString(CultureInfo.InvariantCulture)); break;
            default: WriteNested(value); break;
        }
    }

    public override string ToString() => text.ToString();

    private void WriteNested(object value)
    {
        if (++depth > MaxDepth)
        {
            throw new InvalidOperationException(
                $"Max allowed object depth reached while trying to export from type {value.GetType()}");
        }

        switch (value)
        {
            case IDictionary map: WriteMap(map); break;
            case IEnumerable list: WriteList(list); break;
            default: WriteRecord(value); break;
        }

        depth--;
    }

    private void WriteRecord(object record)
    {
        var opening = '{';
        foreach (var member in RecordShape.Of(record.GetType()).Written)
        {
            text.Append(opening);
            opening = ',';
            WriteText(member.Name);
            text.Append(':');
            Write(member.Get(record));
        }

        text.Append(opening == '{' ? "{}" : "}");
    }

    private void WriteMap(IDictionary map)
    {
        var opening = '{';
        foreach (DictionaryEntry entry in map)
        {
            text.Append(opening);
            opening = ',';
            WriteText(entry.Key as string
                ?? throw new InvalidOperationException($"{map.GetType()} has a key that is not a text: {entry.Key}"));
            text.Append(':');
            Write(entry.Value);
        }

        text.Append(opening == '{' ? "{}" : "}");
    }

    private void WriteList(IEnumerable list)
    {
        var opening = '[';
        foreach (var element in list)
        {
            text.Append(opening);
            opening = ',';
            Write(element);
        }

        text.Append(opening == '[' ? "[]" : "]");
    }

    private void WriteEnumeration(Enum member)
    {
        var number = Convert.ToInt64(member.ToString("D"), CultureInfo.InvariantCulture);
        var isUnsigned = Enum.GetUnderlyingType(member.GetType()) == typeof(long);
        Write(isUnsigned ? unchecked((ulong)number) : number);
    }

    private void WriteFraction(double number)
    {
        if (!double.IsFinite(number))
        {
            throw new InvalidOperationException($"JSON has no way to write {number}");
        }

        var digits = number.ToString(CultureInfo.InvariantCulture);
        text.Append(digits);
        if (digits.AsSpan().IndexOfAny('.', 'E') < 0)
        {
            text.Append(".0");
        }
    }

    private void WriteText(string value)
    {
        text.Append('"');
        foreach (var unit in value)
        {
            _ = unit switch
            {
                '"' => text.Append("\\\""),
                '\\' => text.Append(@"\\"),
                '\n' => text.Append(@"\n"),
                '\r' => text.Append(@"\r"),
                '\t' => text.Append(@"\t"),
                '\f' => text.Append(@"\f"),
                '\b' => text.Append(@"\b"),
                < ' ' or > '~' => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)unit:X4}"),
                _ => text.Append(unit),
            };
        }

        text.Append('"');
    }
}
