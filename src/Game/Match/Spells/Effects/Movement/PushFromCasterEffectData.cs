/*
 * Works out the path of a push, which SlideEffect then slides the target along and the inherited
 * FindShortfall tests beforehand, so a change to FindLine alters both the move and the warning
 * given while aiming.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Pushes the target away from the caster.</summary>
public sealed class PushFromCasterEffectData : SlideEffectData<PushFromCasterEffect>
{
    public VfxId PullVfxId { get; init; } = VfxId.Invalid;

    public int NumberOfTilesAway { get; init; }

    public override VfxId SlideVfx => PullVfxId;

    public override TilePath FindLine(EntityId casterId, SpellTarget target) => Grid.Pathfinder.GetOppositeLinePathToTile(
        Grid.GetEntityTile(casterId), Grid.GetEntityTile(target.EntityId), NumberOfTilesAway, target.EntityId);
}

public sealed class PushFromCasterEffect : SlideEffect<PushFromCasterEffectData>;
