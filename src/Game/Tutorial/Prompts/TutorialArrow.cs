using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Prompts;

/// <summary>
/// The part <c>screens/tutorial/Arrow</c>: hidden until it is told where to point, and from then on its tip follows that point.
/// Where the screen has no room for it, or the hint that goes with it stands on the other side, it points from there.
/// </summary>
public sealed class TutorialArrow : InterfaceComponent, ILateUpdated
{
    /// <summary>From the tip to the other end, in units.</summary>
    private const float Length = 122;

    private IHintPromptPositioner? positioner;
    private float turn;
    private bool isVertical;

    public void Point(ENarrativePromptDirection direction, IHintPromptPositioner positioner)
    {
        this.positioner = positioner;
        isVertical = direction is ENarrativePromptDirection.Up or ENarrativePromptDirection.Down;
        turn = direction switch
        {
            ENarrativePromptDirection.Down => MathF.PI,
            ENarrativePromptDirection.Left => MathF.PI / 2,
            ENarrativePromptDirection.Right => -MathF.PI / 2,
            _ => 0,
        };
        LateUpdate();
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    public void LateUpdate()
    {
        Area.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn);
        positioner?.Position(Area);
        var end = Area.ToWorld(new Vector3(0, -Length, 0)).AsVector2();
        if ((positioner as BaseHintPromptPositioner)?.Target is { } target && (end != Vector2.Clamp(end, Vector2.Zero, Platform.Screen.Size) || IsAcrossFromHint(target, end)))
        {
            Area.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, turn + MathF.PI);
            Area.Position = new Vector3((2 * target.Center) - Area.Position.AsVector2(), 0);
        }
    }

    /// <summary>Whether the target stands between the arrow and a hint above or below it.</summary>
    private bool IsAcrossFromHint(Rect target, Vector2 end) =>
        isVertical
        && GameEngine.Module<IUIModule>().GetView<HintPromptView>(EScreen.HintPrompt)?.Near is { Area.Bounds: var hint }
        && (hint.Min.Y > target.Center.Y || hint.Max.Y < target.Center.Y)
        && hint.Center.Y > target.Center.Y != end.Y > target.Center.Y;
}
