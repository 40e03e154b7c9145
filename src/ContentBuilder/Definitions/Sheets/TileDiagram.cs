/*
 * Turns a node's lines into a MarkGrid and keeps the node, so that a fault found in the grid
 * becomes a finding at the line it came from.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Engine.Assets;
using Fennow.Game.Definitions;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>A <see cref="MarkGrid"/> that knows where each of its lines was written.</summary>
internal sealed class TileDiagram
{
    private readonly Node lines;

    public TileDiagram(Node lines, DefinitionFolder folder)
    {
        this.lines = lines;
        Marks = new MarkGrid(folder.Read<string[]>(lines) ?? []);
        // Needs Marks to be set already, since Locate reads its Height.
        folder.Findings.AddRange(Marks.UnevenRows().Select(Locate));
    }

    public MarkGrid Marks { get; }

    /// <summary>
    /// Rows count upwards from the last line: at a Height of 5, row 0 is Items[4]. A fault without
    /// a row points at the whole node.
    /// </summary>
    public Finding Locate(MarkGrid.Fault fault) =>
        (fault.Row is { } row ? lines.Items[Marks.Height - 1 - row] : lines).Origin.Fault(fault.Problem, fault.Remedy);
}
