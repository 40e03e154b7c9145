using Fennow.ContentBuilder.Definitions.Authoring;
using Fennow.Game.Presentation.Music;
using Fennow.Protocol.Identifiers;

namespace Fennow.ContentBuilder.Definitions.Sheets;

/// <summary>Makes maps from their diagrams, and the tiers that play them.</summary>
internal static class MapSheet
{
    private const string Portals = "LR";
    private const string Starts = "12";

    /// <summary>The world's middle of a board lies just above its tiles.</summary>
    private const float CenterHeight = 0.01f;

    public static void AddTo(DefinitionSet set, IReadOnlyDictionary<char, string> pieces)
    {
        foreach (var (name, row) in set.Folder.Rows("maps"))
        {
            var diagram = new TileDiagram(row["picture"] ?? Node.Of(row.Origin, Array.Empty<string>()), set.Folder);
            Check(set, row, diagram, pieces);
            set.Maps.Add(name, row.Without("picture", "music", "crossFadeDuration").With(new
            {
                diagram.Width,
                diagram.Height,
                Center = new[] { diagram.Width / 2f, CenterHeight, diagram.Height / 2f },
                PortalPoints = Sides(diagram, Portals),
                SpawnPoints = Sides(diagram, Starts),
                Tiles = diagram.Tiles.Where(tile => pieces.ContainsKey(tile.Mark))
                    .Select(tile => new { TileIndex = IndexOf(tile, diagram), Content = new[] { new { Id = pieces[tile.Mark] } } }),
                Music = row.Only("crossFadeDuration").With(new { MusicTracks = new[] { Track(row, EMusicType.Day), Track(row, EMusicType.Night) } }),
            }));
        }

        foreach (var (name, row) in set.Folder.Rows("tiers"))
        {
            set.Tiers.Add(name, row.With(new { TierId = name }));
        }
    }

    private static void Check(DefinitionSet set, Node row, TileDiagram diagram, IReadOnlyDictionary<char, string> pieces)
    {
        set.Folder.Findings.AddRange(diagram.Tiles.Where(tile => !pieces.ContainsKey(tile.Mark) && !Starts.Contains(tile.Mark))
            .Select(tile => tile.Origin.Fault($"No piece has the mark {tile.Mark}.", $"Write one of {string.Join(' ', pieces.Keys)}.")));
        set.Folder.Findings.AddRange((Portals + Starts).Where(mark => diagram.Tiles.Count(tile => tile.Mark == mark) != 1)
            .Select(mark => row.At("picture").Fault("Each side needs one portal and one start.", $"Draw {mark} exactly once.")));
    }

    /// <param name="marks">Of the left side, then of the right one.</param>
    private static IEnumerable<object> Sides(TileDiagram diagram, string marks) =>
        from side in new[] { BoardSideId.Left, BoardSideId.Right }.Zip(marks)
        from tile in diagram.Tiles
        where tile.Mark == side.Second
        select new { BoardSideId = side.First, TileId = IndexOf(tile, diagram) };

    private static int IndexOf(TileDiagram.Tile tile, TileDiagram diagram) => (tile.Y * diagram.Width) + tile.X;

    private static Node Track(Node row, EMusicType type) =>
        Node.Of(row.At("music"), new { MusicSoundId = $"{row["music"]?.Content}_{type}", MusicType = type });
}
