/*
 * Gives the status to the entities that pass the test for the owner, or takes it from them. They
 * are looked up anew on each call, so units that have come since are included.
 */
using System.Collections;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <inheritdoc cref="ApplyStatusAbilityEffectData"/>
internal sealed class ApplyStatusAbilityEffect(ApplyStatusAbilityEffectData data) : BaseAbilityEffect
{
    private readonly IStatusModule statuses = GamePlayEngine.Module<IStatusModule>();

    protected override IEnumerator ApplyEffect_internal(AbilityEffectArgs args)
    {
        foreach (var entity in Entities.GetEntities(args.Owner, data.Validation))
        {
            // The effect is applied again and again, and must not add a second status to the
            // first.
            if (!statuses.HasStatus(entity.Id, data.Status))
            {
                statuses.AddStatus(new StatusInfoToAdd(EntityId.Invalid, entity.Id, data.Status));
            }
        }

        yield break;
    }

    protected override IEnumerator RemoveEffect_internal(AbilityEffectArgs args)
    {
        foreach (var entity in Entities.GetEntities(args.Owner, data.Validation))
        {
            statuses.RemoveStatus(entity.Id, data.Status);
        }

        yield break;
    }
}
