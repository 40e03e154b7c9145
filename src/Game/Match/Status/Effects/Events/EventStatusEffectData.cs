using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Answers an event of the match.</summary>
public sealed class EventStatusEffectData : BaseStatusEffectData
{
    public EHookType Hook { get; init; } = EHookType.OnOwnerTurnStart;

    public EEventStatusEffect Effect { get; init; }

    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public AnimId AnimationId { get; init; } = AnimId.Invalid;

    /// <summary>In seconds.</summary>
    public float EffectDelay { get; init; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => Effect switch
    {
        EEventStatusEffect.CastSpellOnSelf or EEventStatusEffect.CastSpellOnTarget or EEventStatusEffect.CastSpellOnOwnTile =>
            infos.GetSpellInfos(SpellId),
        EEventStatusEffect.ApplyStatusOnSelf or EEventStatusEffect.ApplyStatusOnTarget => infos.GetStatusInfos(StatusId),
        _ => [],
    };

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new EventStatusEffect(this, status);
}
