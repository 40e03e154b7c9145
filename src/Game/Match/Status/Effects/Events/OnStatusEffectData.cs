/*
 * Configures and runs a reaction to one status being added or removed. CreateEffect hands over the
 * data; OnStatusEffect matches HookStatusId and starts ExecuteEffect, which reads Reaction to
 * choose its step. HookStatusId is watched, while StatusId is what the reaction gives or removes.
 */
using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Answers the coming or going of a status on the owner.</summary>
public sealed class OnStatusEffectData : BaseReactionEffectData
{
    public StatusDataId HookStatusId { get; init; } = StatusDataId.Invalid;

    public bool ApplyOnAdded { get; init; }

    public bool ApplyOnRemoved { get; init; }

    public EOnStatusEffectEvent Effect { get; init; }

    /// <summary>
    /// Maps by name because the numbers differ: ApplyStatusOnSelf is 2 here but 3 in
    /// EEventStatusEffect, where 2 is CastSpellOnTarget, so a plain cast would pick another
    /// reaction.
    /// </summary>
    internal override EEventStatusEffect Reaction => Effect switch
    {
        EOnStatusEffectEvent.ConsumeStack => EEventStatusEffect.ConsumeStack,
        EOnStatusEffectEvent.CastSpellOnSelf => EEventStatusEffect.CastSpellOnSelf,
        EOnStatusEffectEvent.ApplyStatusOnSelf => EEventStatusEffect.ApplyStatusOnSelf,
        EOnStatusEffectEvent.RemoveStatus => EEventStatusEffect.RemoveStatus,
        EOnStatusEffectEvent.PlayAnim => EEventStatusEffect.PlayAnim,
        EOnStatusEffectEvent.CastSpellOnOwnTile => EEventStatusEffect.CastSpellOnOwnTile,
        _ => throw new ArgumentOutOfRangeException(nameof(Effect), Effect, null),
    };

    /// <summary>
    /// The base lists nothing for RemoveStatus, but here that reaction also removes StatusId, so
    /// its infos are shown.
    /// </summary>
    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) =>
        Effect == EOnStatusEffectEvent.RemoveStatus ? infos.GetStatusInfos(StatusId) : base.GetSpellEffectInfo(infos);

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new OnStatusEffect(this, status);
}

internal sealed class OnStatusEffect(OnStatusEffectData data, CompositeStatus status) : BaseReactionEffect(status)
{
    public override void OnStatusAdded(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnAdded, statusId);

    public override void OnStatusRemoved(StatusDataId statusId) => ApplyEffectIfMatch(data.ApplyOnRemoved, statusId);

    /// <summary>Takes the named one along.</summary>
    protected override void RemoveStatus()
    {
        Statuses.RemoveStatus(OwnerEntityId, data.StatusId);
        base.RemoveStatus();
    }

    private void ApplyEffectIfMatch(bool isHooked, StatusDataId statusId)
    {
        // With both flags set the reaction runs on adding and on removing; with neither it does
        // not run.
        if (isHooked && statusId == data.HookStatusId)
        {
            GamePlayEngine.CoroutineRunner(ExecuteEffect(data, EntityId.Invalid));
        }
    }
}
