/*
 * Holds the status and the test for who gets it, and makes the handler that puts them to work.
 * GetHandler gives a new handler on each call, and a handler remembers nothing about whom it has
 * served, so one can apply the effect and another remove it.
 */
using System.Collections;
using System.Text.Json.Serialization;
using Fennow.Game.Match.Spells.Targeting;
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Abilities;

/// <summary>Keeps a status on every entity that passes the test.</summary>
public sealed class ApplyStatusAbilityEffectData : BaseAbilityEffectData
{
    public StatusDataId Status { get; init; } = StatusDataId.Invalid;

    /// <summary>
    /// Named targetValidation in the JSON; where that is missing, a default block stands in.
    /// </summary>
    [JsonPropertyName("targetValidation")]
    public TargetValidationBlock Validation { get; init; } = new();

    public override BaseAbilityEffect GetHandler() => new ApplyStatusAbilityEffect(this);

    public override string ToString() => $"{Status}";
}

internal sealed class ApplyStatusAbilityEffect(ApplyStatusAbilityEffectData data) : BaseAbilityEffect
{
    private readonly IStatusModule statuses = GamePlayEngine.Module<IStatusModule>();

    protected override IEnumerator ApplyEffect_internal(AbilityEffectArgs args)
    {
        foreach (var entity in Entities.GetEntities(args.Owner, data.Validation))
        {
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
            // No record tells who was given the status, so removal is asked for every entity that
            // passes the test now.
            statuses.RemoveStatus(entity.Id, data.Status);
        }

        yield break;
    }
}
