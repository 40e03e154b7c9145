namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>The event that triggers an animation of a visual effect.</summary>
public enum EVfxTriggerHook
{
    None = 0,
    OnDamageReceived = 1,
}
