using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Presentation.Hud.Overlays;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>The part <c>screens/tutorial/Arrow</c>: hidden until it is told where to point, and from then on its tip follows that point.</summary>
public sealed class TutorialArrow : InterfaceComponent, ILateUpdated
{
    private IHintPromptPositioner? positioner;

    public void Point(ENarrativePromptDirection direction, IHintPromptPositioner positioner)
    {
        this.positioner = positioner;
        var degrees = direction switch
        {
            ENarrativePromptDirection.Down => 180,
            ENarrativePromptDirection.Left => 90,
            ENarrativePromptDirection.Right => -90,
            _ => 0,
        };
        Area.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        positioner.Position(Area);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    public void LateUpdate() => positioner?.Position(Area);
}
