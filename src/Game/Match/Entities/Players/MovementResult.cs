using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Entities.Players;

/// <summary>What the player tells a unit to do: to move, to attack, or the one and then the other.</summary>
/// <param name="Path">Missing for an attack from where it stands.</param>
/// <param name="AttackedTiles">Missing for a move alone; then <paramref name="Spell"/> is invalid.</param>
public sealed record MovementResult(EntityId EntityId, TilePath? Path, int[]? AttackedTiles, SpellId Spell)
{
    public static MovementResult Cancellation => new(EntityId.Invalid, null, null, SpellId.Invalid);

    public bool Canceled => Path is null && AttackedTiles is null;
}
