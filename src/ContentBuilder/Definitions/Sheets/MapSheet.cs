/*
 * Reads each map's picture as a grid of marks and writes the board from it: its size, its middle,
 * the points of both sides and the pieces on its tiles. The dictionary of pieces tells which
 * definition a mark stands for, so it must be filled before, as PieceSheet.AddPieces does. Faults
 * in the marks are added to the folder's findings, and the map is made all the same. Tiers are
 * copied with their name as id.
 */
using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Game.Definitions;
using Fennow.Game.Presentation.Music;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes maps from their diagrams, and the tiers that play them.</summary>
internal static class MapSheet
{
    /// <summary>The world's middle of a board lies just above its tiles.</summary>
    private const float CenterHeight = 0.01f;

    public static void AddTo(DefinitionSet set, IReadOnlyDictionary<char, string> pieces)
    {
        foreach (var (name, row) in set.Folder.Rows("maps"))
        {
            // A map without a picture is read as an empty diagram rather than skipped.
            var diagram = new TileDiagram(row["picture"] ?? Node.Of(row.Origin, Array.Empty<string>()), set.Folder);
            var marks = diagram.Marks;
            set.Folder.Findings.AddRange(marks.MapFaults(pieces.Keys).Select(diagram.Locate));
            // A board of 9 by 5 has its centre at 4.5, 0.01, 2.5. Marks that stand for no piece
            // are left out of Tiles.
            set.Maps.Add(name, row.Without("picture", "music", "ambiance", "crossFadeDuration").With(new
            {
                marks.Width,
                marks.Height,
                Center = new[] { marks.Width / 2f, CenterHeight, marks.Height / 2f },
                PortalPoints = Sides(marks, MarkGrid.Portals),
                SpawnPoints = Sides(marks, MarkGrid.Starts),
                Tiles = marks.Tiles.Where(tile => pieces.ContainsKey(tile.Mark))
                    .Select(tile => new { TileIndex = IndexOf(tile, marks), Content = new[] { new { Id = pieces[tile.Mark] } } }),
                Music = DayAndNight(row, "music"),
                Ambiance = row["ambiance"] is null ? null : DayAndNight(row, "ambiance"),
            }));
        }

        foreach (var (name, row) in set.Folder.Rows("tiers"))
        {
            set.Tiers.Add(name, row.With(new { TierId = name }));
        }
    }

    /// <param name="sides">Of the left side, then of the right one.</param>
    private static IEnumerable<object> Sides(MarkGrid marks, string sides) =>
        from side in new[] { BoardSideId.Left, BoardSideId.Right }.Zip(sides)
        from tile in marks.Tiles
        where tile.Mark == side.Second
        select new { BoardSideId = side.First, TileId = IndexOf(tile, marks) };

    /// <summary>
    /// Counts row by row: with a width of 9, the tile at x 2, y 3 has index 29.
    /// </summary>
    private static int IndexOf(MarkGrid.Tile tile, MarkGrid marks) => (tile.Y * marks.Width) + tile.X;

    /// <summary>
    /// A field "Forest" gives the tracks "Forest_Day" and "Forest_Night".
    /// </summary>
    private static Node DayAndNight(Node row, string field) => row.Only("crossFadeDuration").With(new
    {
        MusicTracks = ((EMusicType[])[EMusicType.Day, EMusicType.Night])
            .Select(type => Node.Of(row.At(field), new { MusicSoundId = $"{row[field]?.Content}_{type}", MusicType = type })),
    });
}
