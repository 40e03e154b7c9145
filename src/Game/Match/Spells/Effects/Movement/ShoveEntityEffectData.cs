/*
 * Works out the path of a shove for SlideEffect and for the inherited FindShortfall. The line
 * depends on the target's tile and the chosen tile alone, so FindLine leaves casterId unused.
 */
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Spells.Effects.Movement;

/// <summary>Shoves the target to the tile that the player chose.</summary>
public sealed class ShoveEntityEffectData : SlideEffectData<ShoveEntityEffect>
{
    public VfxId ShoveVfxId { get; init; } = VfxId.Invalid;

    public override VfxId SlideVfx => ShoveVfxId;

    public override TilePath FindLine(EntityId casterId, SpellTarget target) =>
        Grid.Pathfinder.GetLinePathToTile(Grid.GetEntityTile(target.EntityId), target.TileTargeted, target.EntityId);
}

public sealed class ShoveEntityEffect : SlideEffect<ShoveEntityEffectData>;
