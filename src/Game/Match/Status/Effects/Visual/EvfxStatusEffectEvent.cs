namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>When the visual effect of a status shows.</summary>
public enum EvfxStatusEffectEvent
{
    OnApply = 0,
    OnRemove = 1,
    Loop = 2,
}
