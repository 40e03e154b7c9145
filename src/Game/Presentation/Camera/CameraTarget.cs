using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Presentation.Camera;

/// <summary>The point of the board that the main camera follows.</summary>
public sealed class CameraTarget : Component
{
    /// <summary>From the middle of the first tile to that of the last, in x and z.</summary>
    public Rect GridBorders { get; private set; }

    public void SetPosition(Vector3 position) => Transform.Position = ClampInBorders(position);

    public void MoveBy(Vector3 delta) => SetPosition(Transform.Position + delta);

    public Vector3 ClampInBorders(Vector3 point) =>
        new(Math.Clamp(point.X, GridBorders.X, GridBorders.Max.X), point.Y, Math.Clamp(point.Z, GridBorders.Y, GridBorders.Max.Y));

    protected override void OnCreated() => GridBorders = GamePlayEngine.Module<IGridModule>().GetBoardBorders();
}
