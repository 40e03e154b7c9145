using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Presentation.Camera;

namespace Fennow.Game.Match.Sample;

/// <summary>Looks at the board as it is framed. A drag pans, the wheel zooms, and the tile cursor never leaves the picture.</summary>
public sealed class SampleCameraRig : Component, IUpdated
{
    private const float ZoomPerNotch = 0.88f;
    private const float NearestZoom = 0.45f;

    /// <summary>The share of what is left to do that one second leaves.</summary>
    private const float Lag = 0.00002f;

    private Rect borders;
    private int columns;
    private Vector3 offset;
    private Vector3 target;
    private Vector3 wantedTarget;
    private float zoom = 1;
    private float wantedZoom = 1;

    public required Camera Camera { get; set; }

    private static IInputModule Input => GamePlayEngine.Module<IInputModule>();

    /// <summary>Of a board that is wider than the view, the player's own end.</summary>
    private Vector3 Middle => new(MathF.Min(borders.Center.X, borders.X + ((columns - 1) / 2f)), 0, borders.Center.Y);

    public void Update()
    {
        if (Platform.Input.Wheel.Y is var notches and not 0)
        {
            // What the pointer is on stays under it.
            var before = wantedZoom;
            wantedZoom = Math.Clamp(wantedZoom * MathF.Pow(ZoomPerNotch, notches), NearestZoom, 1);
            LookAt(wantedZoom < 1 ? Vector3.Lerp(GroundAt(Platform.Input.PointerPosition), wantedTarget, wantedZoom / before) : Middle);
        }

        // It comes to a true rest, because the land is drawn anew as long as it moves.
        var isThere = Vector3.Distance(target, wantedTarget) + MathF.Abs(zoom - wantedZoom) < 0.004f;
        var left = isThere ? 0 : MathF.Pow(Lag, (float)Platform.Clock.FrameTime);
        (target, zoom) = (Vector3.Lerp(wantedTarget, target, left), float.Lerp(wantedZoom, zoom, left));
        Place();
    }

    public void KeepInView(Vector3 point)
    {
        var reach = (((columns * wantedZoom) - 1) / 2) + 0.01f;
        LookAt(wantedTarget with { X = Math.Clamp(wantedTarget.X, point.X - reach, point.X + reach) });
    }

    protected override void OnCreated()
    {
        borders = GamePlayEngine.Module<IGridModule>().GetBoardBorders();
        var framing = BoardFraming.Of(Platform);
        (columns, offset) = (framing.Columns, framing.Frame(Camera, rows: (int)MathF.Round(borders.Height) + 1));
        target = wantedTarget = Middle;
        Place();
        Input.BoardDrag += OnDrag;
        Input.TileCursorMoved += OnCursorMoved;
    }

    protected override void OnDestroyed()
    {
        Input.BoardDrag -= OnDrag;
        Input.TileCursorMoved -= OnCursorMoved;
    }

    private void OnDrag(PointerEvent pointer)
    {
        LookAt(target + GroundAt(pointer.Position - pointer.Movement) - GroundAt(pointer.Position));
        target = wantedTarget;
    }

    private void OnCursorMoved(int tile)
    {
        if (tile != Board.Grid.OffBoard && Platform.Input.PointerMovement == Vector2.Zero && !Platform.Input.IsHeld(PointerButton.Left))
        {
            KeepInView(GamePlayEngine.Module<IGridModule>().IndexToWorld(tile));
        }
    }

    private void LookAt(Vector3 point) =>
        wantedTarget = new Vector3(Math.Clamp(point.X, borders.X, borders.Max.X), 0, Math.Clamp(point.Z, borders.Y, borders.Max.Y));

    private Vector3 GroundAt(Vector2 position) => Camera.ScreenToRay(position).Meet(new Plane(Vector3.UnitY, 0)) ?? target;

    private void Place() => Transform.Position = target + (offset * zoom);
}
