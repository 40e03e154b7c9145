using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Camera;

/// <summary>How a board lies in the window at the default zoom.</summary>
/// <param name="Columns">How many fill the window's width. A wider board scrolls.</param>
/// <param name="Margin">What is seen beside them, both sides together, in tiles of the middle row.</param>
/// <param name="FieldOfView">In degrees. It is narrow, so that the far tiles are almost as large as the near ones.</param>
/// <param name="Centre">The height at which the board's middle lies, as a fraction of the window from its bottom.</param>
/// <param name="Pitch">How steeply the camera looks down, in degrees: the steeper, the deeper a row and the freer who stands on it.</param>
public sealed record BoardFraming(int Columns, float Margin, float FieldOfView, float Centre, float Pitch)
{
    public static BoardFraming Of(Platform platform) => platform.Assets.Get<BoardFraming>("board/Framing");

    /// <summary>Gives the camera its lens and its pitch.</summary>
    /// <returns>The way from the point that it shall look at to its position. A zoom scales it.</returns>
    public Vector3 Frame(Engine.World.Camera camera)
    {
        camera.FieldOfView = FieldOfView;
        camera.Transform.Rotation = Rotations.FromDegrees(new Vector3(Pitch, 0, 0));
        return camera.Transform.Position - camera.ViewportToWorld(new Vector3(0.5f, Centre, camera.DistanceToSpan(Columns + Margin)));
    }
}
