using System.Collections;
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Hub.Chests.Opening;

/// <summary>The hall in which a chest opens, with its rays and its circle. It takes on the colours of each reward.</summary>
public sealed class ChestOpeningBackground : Component
{
    private const float TintSeconds = 0.25f;

    private FrameTask? tinting;

    public required Animator BackgroundAnimator { get; set; }

    public required Image HallImage { get; set; }

    public required Image RaysImage { get; set; }

    public required Image AlchemyCircleImage { get; set; }

    /// <summary>Rays and circle come, in time with the lid.</summary>
    public void Awaken() => BackgroundAnimator.SetTrigger("Awaken");

    /// <param name="hall">Hue, saturation and brightness, as a <see cref="ColorShift"/>.</param>
    public void Tint(Vector3 hall, Color light)
    {
        if (tinting is not null)
        {
            Platform.Tasks.Stop(tinting);
        }

        tinting = StartTask(Blend(new ColorShift(hall.X, hall.Y, hall.Z), light));
    }

    private IEnumerator Blend(ColorShift hall, Color light)
    {
        var (hallBefore, lightBefore) = (HallImage.Shift, RaysImage.Color);
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + (float)Platform.Clock.RealFrameTime / TintSeconds);
            HallImage.Shift = ColorShift.Lerp(hallBefore, hall, Ease.Out(share));
            RaysImage.Color = AlchemyCircleImage.Color = Color.Lerp(lightBefore, light, share);
            yield return null;
        }
    }
}
