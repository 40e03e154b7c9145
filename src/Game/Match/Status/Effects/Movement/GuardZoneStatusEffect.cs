/*
 * Answers an entity entering the owner's guard zone with a spell on that entity's tile, spending a
 * stack first if so configured; entries into other zones give null and cost nothing.
 */
using System.Collections;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <inheritdoc cref="GuardZoneStatusEffectData"/>
internal sealed class GuardZoneStatusEffect(GuardZoneStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override IEnumerator? OnEnterGuardZone(EntityId guardZoneOwner, EntityId entityEntering)
    {
        if (guardZoneOwner != OwnerEntityId)
        {
            return null;
        }

        if (data.ConsumeStack)
        {
            Status.ConsumeStack();
        }

        return CastOnTileOf(entityEntering, data.GuardSpell);
    }
}
