/*
 * Takes one status or all statuses off the target or the caster, by way of the status module.
 */
using Fennow.Game.Match.Status;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <inheritdoc cref="RemoveStatusEffectData"/>
public sealed class RemoveStatusEffect : InstantSpellEffect<RemoveStatusEffectData>
{
    protected override void Apply(RemoveStatusEffectData data, SpellEffectArgs args)
    {
        var statuses = GamePlayEngine.Module<IStatusModule>();
        var owner = data.FromCaster ? args.Caster : args.Target.EntityId;
        // With RemoveAll set, StatusId is not read and may stay invalid.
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
