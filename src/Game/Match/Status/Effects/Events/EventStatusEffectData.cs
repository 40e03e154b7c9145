namespace Fennow.Game.Match.Status.Effects.Events;

/// <summary>Answers an event of the match.</summary>
public sealed class EventStatusEffectData : BaseReactionEffectData
{
    public EHookType Hook { get; init; } = EHookType.OnOwnerTurnStart;

    public EEventStatusEffect Effect { get; init; }

    internal override EEventStatusEffect Reaction => Effect;

    internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new EventStatusEffect(this, status);
}
