/*
 * Holds the settings of a status effect that answers a match event: Hook names the event, Effect
 * the kind of answer.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

/// <summary>Answers an event of the match.</summary>
public sealed class EventStatusEffectData : BaseStatusEffectData
{
    /// <summary>
    /// A definition that names no hook answers the start of the owner's turn.
    /// </summary>
    public EHookType Hook { get; init; } = EHookType.OnOwnerTurnStart;

    public EEventStatusEffect Effect { get; init; }

    public SpellId SpellId { get; init; } = SpellId.Invalid;

    public StatusDataId StatusId { get; init; } = StatusDataId.Invalid;

    public AnimId AnimationId { get; init; } = AnimId.Invalid;

    /// <summary>In seconds.</summary>
    public float EffectDelay { get; init; }
}
