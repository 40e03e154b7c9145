/*
 * Names the spell that guards a zone, lends that spell's info to the status, and creates the
 * effect that casts it when something enters the owner's zone.
 */
using System.Collections;
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Movement;

/// <summary>Casts a spell on enemies that enter the owner's guard zone.</summary>
public sealed class GuardZoneStatusEffectData : BaseStatusEffectData
{
    public SpellId GuardSpell { get; init; } = SpellId.Invalid;

    public bool ConsumeStack { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => infos.GetSpellInfos(GuardSpell);

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new GuardZoneStatusEffect(this, status);
}

internal sealed class GuardZoneStatusEffect(GuardZoneStatusEffectData data, CompositeStatus status) : BaseStatusEffect(status)
{
    public override IEnumerator? OnEnterGuardZone(EntityId guardZoneOwner, EntityId entityEntering)
    {
        // The event carries the zone's owner because it can concern another entity's zone; this
        // check must come before a stack is spent.
        if (guardZoneOwner != OwnerEntityId)
        {
            return null;
        }

        if (data.ConsumeStack)
        {
            Status.ConsumeStack();
        }

        // The cast is returned as a routine for the caller to run.
        return CastOnTileOf(entityEntering, data.GuardSpell);
    }
}
