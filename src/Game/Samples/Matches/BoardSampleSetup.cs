using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Samples.Matches;

/// <summary>What the board's sample screen shows: the pieces that it adds to each map, and the spells behind its tabs.</summary>
/// <param name="Ours">The hero first; so in <paramref name="Theirs"/>.</param>
public sealed record BoardSampleSetup(
    IReadOnlyList<BoardSampleSetup.Piece> Ours, IReadOnlyList<BoardSampleSetup.Piece> Theirs, SpellId Push, SpellId Leap)
{
    /// <param name="Offset">From its side's start: x towards the other side.</param>
    public sealed record Piece(EntityDefinitionId Definition, Point Offset);
}
