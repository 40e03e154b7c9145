/*
 * Tells which statuses to take off whom, and holds the handler that picks the owner and then makes
 * a single call to the status module.
 */
using Fennow.Game.Match.Status;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <summary>Takes a status, or all of them, off a unit.</summary>
public sealed class RemoveStatusEffectData : SpellEffectData<RemoveStatusEffect>
{
    /// <summary>
    /// Read only when RemoveAll is off.
    /// </summary>
    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public bool RemoveAll { get; init; }

    /// <summary>
    /// Takes them from the caster; otherwise the target of the effect loses them.
    /// </summary>
    public bool FromCaster { get; init; }
}

public sealed class RemoveStatusEffect : InstantSpellEffect<RemoveStatusEffectData>
{
    protected override void Apply(RemoveStatusEffectData data, SpellEffectArgs args)
    {
        var statuses = GamePlayEngine.Module<IStatusModule>();
        var owner = data.FromCaster ? args.Caster : args.Target.EntityId;
        if (data.RemoveAll)
        {
            statuses.RemoveAllStatusForOwner(owner);
        }
        else
        {
            statuses.RemoveStatus(owner, data.StatusId);
        }
    }
}
