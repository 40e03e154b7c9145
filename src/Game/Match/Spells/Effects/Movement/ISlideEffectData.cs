using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>An effect that slides its target along a line to or from the caster.</summary>
public interface ISlideEffectData
{
    /// <summary>The line from the target's tile on, whatever stands in the way.</summary>
    TilePath FindLine(int casterTile, int targetTile, EntityId target);
}
