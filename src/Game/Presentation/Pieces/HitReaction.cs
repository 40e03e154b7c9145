using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Pieces;

/// <summary>Stands beside a figure. A hit lights it up, knocks it off its place and lets it recoil; it springs home.</summary>
public sealed class HitReaction : Component, IUpdated
{
    private const float FlashSeconds = 0.18f;
    private const float BrightestFlash = 0.85f;
    private const float FlightSeconds = 0.07f;
    private const float WayHomeSeconds = 0.3f;

    private Vector3 push;
    private float time;

    public required Figure Figure { get; init; }

    private float Flash
    {
        get => Figure.Material.GetFloat(Material.Flash);
        set => Figure.Material.SetFloat(Material.Flash, value);
    }

    /// <param name="knock">How far it is knocked away, in the world.</param>
    /// <param name="hold">Seconds for which it stands still before.</param>
    public void Begin(Vector3 knock, float hold)
    {
        (Flash, push, time, IsEnabled) = (BrightestFlash, knock, -hold, true);
        Figure.Animator.Hold(hold);

        // The rules may be waiting for a mark of any other clip.
        if (Figure.Animator.State?.Name is FigureStateMachine.Idle or FigureStateMachine.Hurt)
        {
            Figure.Play(FigureStateMachine.Hurt);
        }
    }

    /// <summary>Without a hit: for what changes in a flash.</summary>
    public void LightUp() => (Flash, push, time, IsEnabled) = (BrightestFlash, Vector3.Zero, 0, true);

    public void Update()
    {
        var seconds = (float)Platform.Clock.FrameTime;
        Flash = MathF.Max(0, Flash - (BrightestFlash * seconds / FlashSeconds));
        time += seconds;
        var away = time < FlightSeconds ? Ease.Out(Math.Clamp(time / FlightSeconds, 0, 1)) : 1 - Ease.Back(MathF.Min(1, (time - FlightSeconds) / WayHomeSeconds));
        Place(push * away);
        IsEnabled = Flash > 0 || time < FlightSeconds + WayHomeSeconds;
    }

    protected override void OnDisabled()
    {
        Flash = 0;
        Place(Vector3.Zero);
    }

    private void Place(Vector3 offset) =>
        Transform.LocalPosition = Transform.Parent is { } unit ? Vector3.Transform(offset, Quaternion.Inverse(unit.Rotation)) : offset;
}
