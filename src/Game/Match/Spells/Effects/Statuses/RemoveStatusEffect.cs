using Fennow.Game.Match.Status;

namespace Fennow.Game.Match.Spells.Effects.Statuses;

/// <inheritdoc cref="RemoveStatusEffectData"/>
public sealed class RemoveStatusEffect : InstantSpellEffect<RemoveStatusEffectData>
{
    protected override void Apply(RemoveStatusEffectData data, SpellEffectArgs args)
    {
        var statuses = GamePlayEngine.Module<IStatusModule>();
        var owner = data.FromCaster ? args.Caster : args.Target.EntityId;
        if (data.RemoveAll)
        {
            foreach (var status in statuses.GetStatuses(owner).Where(static status => status.Data.Dispellable).Reverse())
            {
                statuses.RemoveStatus(status.Id);
            }
        }
        else
        {
            statuses.RemoveStatus(owner, data.StatusId);
        }
    }
}
