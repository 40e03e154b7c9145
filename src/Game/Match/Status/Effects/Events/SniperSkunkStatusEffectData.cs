/*
 * Swaps the owner's basic attack once it has begun two turns of its side in a row on the same tile
 * within the set cycle. OnStartTurn compares and records the tile; a move or the end of the status
 * clears the override.
 */
using System.Collections;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Gives the owner another attack while it stands still.</summary>
public sealed class SniperSkunkStatusEffectData : BaseStatusEffectData
{
    public SpellId AttackOverride { get; init; } = SpellId.Invalid;

    public EClockCycle Cycle { get; init; }

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new SniperSkunkStatusEffect(this, status);
}

internal sealed class SniperSkunkStatusEffect(SniperSkunkStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    /// <summary>Where the owner has stood since the last turn of its side began.</summary>
    private int? tile;

    public override IEnumerator? OnStartTurn(PlayerId player)
    {
        if (!data.Cycle.IsNow())
        {
            // Outside the cycle the tile is forgotten, so the first own turn back inside it can
            // only record a place.
            tile = null;
        }
        else if (player == Owner.OwnerId)
        {
            var current = Grid.GetEntityTile(OwnerEntityId);
            // A first turn on tile 12 finds null, clears the override and records 12; the next,
            // still on 12, sets AttackOverride.
            OverrideAttacks(current == tile ? data.AttackOverride : SpellId.Invalid);
            tile = current;
        }

        return null;
    }

    public override IEnumerator? OnEntityMoved(EntityId moverId)
    {
        if (moverId == OwnerEntityId)
        {
            OverrideAttacks(SpellId.Invalid);
            // Moving away and back to the same tile thus does not count as standing still.
            tile = null;
        }

        return null;
    }

    public override void OnRemove() => OverrideAttacks(SpellId.Invalid);

    private void OverrideAttacks(SpellId attack) => Entities.SetBasicAttackOverride(OwnerEntityId, attack, attack, untilMove: true);
}
