using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample.Screen;

/// <summary>What the board's sample screen shows: its maps, and the pieces that it adds to each.</summary>
public sealed record SampleSetup(IReadOnlyList<MapId> Maps, IReadOnlyList<SampleSetup.Piece> Ours, IReadOnlyList<SampleSetup.Piece> Theirs)
{
    /// <param name="Offset">From its side's start: x towards the other side.</param>
    /// <param name="Day">Its figure, where the definition names none; so is <paramref name="Night"/>.</param>
    public sealed record Piece(EntityDefinitionId Definition, Point Offset, string? Day = null, string? Night = null);
}
