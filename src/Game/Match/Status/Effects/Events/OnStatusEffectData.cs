using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Answers the coming or going of a status on the owner.</summary>
public sealed class OnStatusEffectData : BaseStatusEffectData
{
    public StatusDataId HookStatusId { get; init; } = StatusDataId.Invalid;

    public bool ApplyOnAdded { get; init; }

    public bool ApplyOnRemoved { get; init; }

    public EOnStatusEffectEvent Effect { get; init; }

    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public AnimId AnimationId { get; init; } = AnimId.Invalid;

    /// <summary>In seconds.</summary>
    public float EffectDelay { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => Effect switch
    {
        EOnStatusEffectEvent.CastSpellOnSelf or EOnStatusEffectEvent.CastSpellOnOwnTile => infos.GetSpellInfos(SpellId),
        EOnStatusEffectEvent.ApplyStatusOnSelf or EOnStatusEffectEvent.RemoveStatus => infos.GetStatusInfos(StatusId),
        _ => [],
    };

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new OnStatusEffect(this, status);
}
