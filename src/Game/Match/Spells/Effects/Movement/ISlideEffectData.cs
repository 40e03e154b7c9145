using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>An effect that slides its target along a line.</summary>
public interface ISlideEffectData : IFallibleEffect
{
    /// <summary>Is seen on the target meanwhile.</summary>
    VfxId SlideVfx { get; }

    /// <summary>A line with fewer tiles moves nothing.</summary>
    int MinPathLength { get; }

    /// <summary>The line from the target's tile on, whatever stands in the way. Both pieces are on the board.</summary>
    TilePath FindLine(EntityId casterId, SpellTarget target);
}
