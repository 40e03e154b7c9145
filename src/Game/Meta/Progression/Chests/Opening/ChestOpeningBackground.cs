using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>The hall in which a chest opens, with its rays and its circle. It takes on the colours of each reward.</summary>
public sealed class ChestOpeningBackground : Component
{
    private const float TintSeconds = 0.25f;

    private readonly ScriptedTween tinting = new();

    public required Animator BackgroundAnimator { get; set; }

    public required Image HallImage { get; set; }

    public required Image RaysImage { get; set; }

    public required Image AlchemyCircleImage { get; set; }

    /// <summary>Rays and circle come, in time with the lid.</summary>
    public void Awaken() => BackgroundAnimator.SetTrigger("Awaken");

    /// <param name="hall">Hue, saturation and brightness, as a <see cref="ColorShift"/>.</param>
    public void Tint(Vector3 hall, Color light)
    {
        var (hallBefore, lightBefore) = (HallImage.Shift, RaysImage.Color);
        tinting.Start(this, TintSeconds, fraction =>
        {
            HallImage.Shift = ColorShift.Lerp(hallBefore, new ColorShift(hall.X, hall.Y, hall.Z), Ease.Out(fraction));
            RaysImage.Color = AlchemyCircleImage.Color = Color.Lerp(lightBefore, light, fraction);
        });
    }
}
