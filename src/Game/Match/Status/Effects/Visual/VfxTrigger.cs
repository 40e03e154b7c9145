namespace Fennow.Game.Match.Status.Effects.Visual;

/// <summary>Triggers an animation of a visual effect.</summary>
public sealed class VfxTrigger
{
    public EVfxTriggerHook Hook { get; init; }

    public string Trigger { get; init; } = "";

    public float DurationBeforeRemove { get; init; }
}
