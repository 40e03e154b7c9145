/*
 * Reads maps and piece marks from two JSON files and writes a changed map back into the bytes it
 * came from. Strings finds each wanted text together with its byte range, and the other reads
 * build on it. Save relies on those ranges to replace single lines, which leaves comments, layout
 * and the other maps as they were. Each load and save reads the maps from disk again, while the
 * marks are read once and kept.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using Fennow.Game.Definitions;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.MapEditor;

/// <summary>The authored maps and the marks of their pieces. Saving changes nothing but the lines of a picture that differ.</summary>
/// <param name="folder">The one of the authored definitions.</param>
public sealed class MapFiles(string folder)
{
    private static readonly JsonReaderOptions lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>
    /// A map has one picture text for each of its rows, so its name comes up many times.
    /// </summary>
    public IReadOnlyList<string> Names => [.. Strings(File.ReadAllBytes(MapsFile), "picture").Select(static line => line.Row).Distinct()];

    /// <summary>
    /// Each character of a "mapMarks" text is a mark of that row's piece, and a row "Foo" gives the
    /// id "FooDefinition". A mark that two pieces claim makes ToDictionary throw.
    /// </summary>
    public IReadOnlyDictionary<char, EntityDefinitionId> Pieces => field ??= Strings(File.ReadAllBytes(Path.Combine(folder, "pieces.json")), "mapMarks")
        .SelectMany(static marks => marks.Text.Select(mark => (mark, new EntityDefinitionId($"{marks.Row}Definition"))))
        .ToDictionary();

    private string MapsFile => Path.Combine(folder, "maps.json");

    public MarkGrid Load(string name) => new(PictureOf(name, File.ReadAllBytes(MapsFile)).Select(static line => line.Text));

    /// <returns>Why it was refused; nothing when it is saved.</returns>
    public IReadOnlyList<string> Save(string name, MarkGrid board)
    {
        // The ranges found in these bytes are valid only for them, so the same array is searched
        // and then edited.
        var text = File.ReadAllBytes(MapsFile);
        var lines = PictureOf(name, text);
        var saved = new MarkGrid(lines.Select(static line => line.Text));
        // The comparison below goes row by row and needs equal sizes.
        if ((saved.Width, saved.Height) != (board.Width, board.Height))
        {
            return [$"{name} has another size in the file by now. Load it again."];
        }

        if (board.MapFaults(Pieces.Keys).Select(static fault => $"{fault.Problem} {fault.Remedy}").ToList() is { Count: > 0 } faults)
        {
            return faults;
        }

        // From the last line, which is row 0, so that the places of the others stay true.
        foreach (var row in Enumerable.Range(0, board.Height).Where(row => board.Rows[row] != saved.Rows[row]))
        {
            var place = lines[^(row + 1)].Place;
            var marks = JsonEncodedText.Encode(string.Join(' ', board.Rows[row].ToCharArray()), JavaScriptEncoder.UnsafeRelaxedJsonEscaping);
            text = [.. text[..place.Start], .. marks.EncodedUtf8Bytes, .. text[place.End..]];
        }

        try
        {
            File.WriteAllBytes(MapsFile, text);
            return [];
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // A refusal by the disk is returned like any other fault; other exceptions go on to
            // the caller.
            return [refusal.Message];
        }
    }

    private static List<Written> PictureOf(string name, byte[] text) => Strings(text, "picture").FindAll(line => line.Row == name);

    /// <summary>The texts that one field of each row holds, by itself or in a list.</summary>
    private static List<Written> Strings(byte[] json, string fieldName)
    {
        List<Written> found = [];
        // Utf8JsonReader does not accept a byte order mark, so it is skipped. Its length is added
        // again below, because the reader counts from the start of its span.
        var start = json.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        var reader = new Utf8JsonReader(json.AsSpan(start), lenient);
        var (row, isWanted) = ("", false);
        while (reader.Read())
        {
            switch (reader.TokenType)
            {
                case JsonTokenType.PropertyName:
                    // At depth 1 stands the name of a row, at depth 2 a field of it. A wanted
                    // field stays wanted until the next property name, which is how all the texts
                    // of a list are found.
                    row = reader.CurrentDepth == 1 ? $"{reader.GetString()}" : row;
                    isWanted = reader.CurrentDepth == 2 && fieldName.Equals(reader.GetString(), StringComparison.OrdinalIgnoreCase);
                    break;
                case JsonTokenType.String when isWanted:
                    // The token starts at its opening quote, hence the 1. ValueSpan is the raw
                    // text with its escapes, so its length fits the file: with start 3, token 10
                    // and 5 bytes, the range is 14..19.
                    var first = start + (int)reader.TokenStartIndex + 1;
                    found.Add(new Written(row, $"{reader.GetString()}", first..(first + reader.ValueSpan.Length)));
                    break;
            }
        }

        return found;
    }

    /// <param name="Place">The bytes between its quotes.</param>
    private sealed record Written(string Row, string Text, Range Place);
}
