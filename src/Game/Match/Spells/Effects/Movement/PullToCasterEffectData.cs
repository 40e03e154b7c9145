using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pulls the target to the caster.</summary>
public sealed class PullToCasterEffectData : SlideEffectData<PullToCasterEffect>
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public override VfxId SlideVfx => PullVfxId;

    /// <summary>The line ends on the caster, so there has to be a tile between the two.</summary>
    public override int MinPathLength => 3;

    public override TilePath FindLine(EntityId casterId, SpellTarget target) =>
        Grid.Pathfinder.GetLinePathToTile(Grid.GetEntityTile(target.EntityId), Grid.GetEntityTile(casterId), target.EntityId);
}

public sealed class PullToCasterEffect : SlideEffect<PullToCasterEffectData>;
