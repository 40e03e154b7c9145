using Fennow.ContentBuilder.Definitions.Authoring;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Tiles drawn as lines of marks with blanks between them. The lowest line is row 0.</summary>
internal sealed class TileDiagram
{
    public TileDiagram(Node lines, DefinitionFolder folder)
    {
        var rows = (folder.Read<string[]>(lines) ?? []).Zip(lines.Items, (text, line) => (Marks: text.Replace(" ", ""), line.Origin)).Reverse().ToArray();
        Height = rows.Length;
        Width = rows.Length > 0 ? rows[^1].Marks.Length : 0;
        Tiles = [.. rows.SelectMany((row, y) => row.Marks.Select((mark, x) => new Tile(x, y, mark, row.Origin))).Where(tile => tile.Mark != '.')];
        folder.Findings.AddRange(rows.Where(row => row.Marks.Length != Width)
            .Select(row => row.Origin.Fault($"This line has {row.Marks.Length} tiles, the first one {Width}.", "Make all lines equally long.")));
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>All but the empty ones, row by row.</summary>
    public IReadOnlyList<Tile> Tiles { get; }

    /// <summary>A mark and where it stands.</summary>
    public sealed record Tile(int X, int Y, char Mark, Origin Origin);
}
