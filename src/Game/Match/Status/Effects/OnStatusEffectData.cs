/*
 * Settings alone: which status to watch, whether its adding, its removal or both count, and what
 * kind of effect follows, with the spell, status or animation for it and a delay. The ids are
 * Invalid until set.
 */
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Status.Effects;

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
}
