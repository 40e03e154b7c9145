using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells;

/// <summary>One target of a cast: a piece, or only a tile.</summary>
/// <param name="TileTargeted">
/// The aimed tile. For a shove it is the destination, for a chain the tile from which it jumped, and for a spell that
/// is not aimed the piece's own tile.
/// </param>
public readonly record struct SpellTarget(int TileTargeted, EntityId EntityId)
{
    public SpellTarget(int tile)
        : this(tile, EntityId.Invalid)
    {
    }

    public override string ToString() => $"entityId {EntityId}, tileTargeted {TileTargeted}";
}
