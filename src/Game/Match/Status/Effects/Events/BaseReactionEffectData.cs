using Fennow.Game.Match.Spells.Info;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>What a status does when its moment comes. Each kind waits for moments of its own.</summary>
public abstract class BaseReactionEffectData : BaseStatusEffectData
{
    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public AnimId AnimationId { get; init; } = AnimId.Invalid;

    /// <summary>In seconds.</summary>
    public float EffectDelay { get; init; }

    internal abstract EEventStatusEffect Reaction { get; }

    public override IEnumerable<SpellEffectInfo> GetSpellEffectInfo(ISpellInfoSystem infos) => Reaction switch
    {
        EEventStatusEffect.CastSpellOnSelf or EEventStatusEffect.CastSpellOnTarget or EEventStatusEffect.CastSpellOnOwnTile =>
            infos.GetSpellInfos(SpellId),
        EEventStatusEffect.ApplyStatusOnSelf or EEventStatusEffect.ApplyStatusOnTarget => infos.GetStatusInfos(StatusId),
        _ => [],
    };
}
