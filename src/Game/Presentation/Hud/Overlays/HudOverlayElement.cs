using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Presentation.Hud.Overlays;

/// <summary>Lies with its pivot on a point of the world, or where a positioner puts it. <see cref="IHudOverlayModule"/> makes it.</summary>
public sealed class HudOverlayElement : InterfaceComponent, ILateUpdated
{
    private float offset;
    private Func<Vector3>? getPosition;
    private IHintPromptPositioner? positioner;
    private Action<HudOverlayElement>? onDestroy;

    private ICameraModule CameraModule => field ??= GamePlayEngine.Module<ICameraModule>();

    /// <param name="offset">In units of the world, downwards on the screen.</param>
    public void Init(float offset, Func<Vector3> getPosition, Action<HudOverlayElement> onDestroy) =>
        (this.offset, this.getPosition, this.onDestroy) = (offset, getPosition, onDestroy);

    public void Init(IHintPromptPositioner positioner, Action<HudOverlayElement> onDestroy)
    {
        (this.positioner, this.onDestroy) = (positioner, onDestroy);
        positioner.Position(Area);
    }

    public void LateUpdate()
    {
        if (positioner is not null)
        {
            positioner.Position(Area);
        }
        else if (getPosition is not null)
        {
            Area.AnchorMin = Area.AnchorMax = CameraModule.WorldToViewportPoint(getPosition() + (CameraModule.ProjectOnPlane() * offset));
            Area.AnchoredPosition = Vector2.Zero;
        }
    }

    protected override void OnDestroyed() => onDestroy?.Invoke(this);
}
