using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Animation;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Match.Hud.Displays;

/// <summary>Says above a button why it was refused. There is one for all buttons, so that two reasons never overlap.</summary>
public sealed class HudScreenFloatingAlert : InterfaceComponent
{
    /// <summary>Over a button that is this far from the middle, or further, the arrow is at the plate's end. In widths of the frame.</summary>
    private const float OuterButton = 0.352f;

    private const float ArrowInset = 46;

    public required Animator FloatingAlertAnimator { get; set; }

    public required Text FloatingAlertTxt { get; set; }

    /// <summary>As wide as the text; it reaches from the arrow towards the window's middle.</summary>
    public required RectTransform Plate { get; set; }

    public void DisplayAlert(RectTransform button, string term, params (string Name, object? Value)[] parameters)
    {
        FloatingAlertTxt.SetTerm(term, parameters);
        FloatingAlertAnimator.SetTrigger("appear");
        Platform.Interface.Arrange();

        var frame = (RectTransform)Area.Parent!;
        var place = frame.ToLocal(new Vector3(button.Bounds.Center.X, button.Bounds.Max.Y, 0));
        Area.AnchoredPosition = new Vector2(place.X, place.Y);
        Plate.AnchoredPosition = Plate.AnchoredPosition with { X = -Math.Clamp(place.X / (OuterButton * frame.Size.X), -1, 1) * ((Plate.Size.X / 2) - ArrowInset) };
    }

    public void Hide() => FloatingAlertAnimator.SetTrigger("Hidden");
}
