using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Camera;

/// <summary>How a board lies in the frame at the default zoom: as large as the room that the HUD leaves it, and at that room's lower edge.</summary>
/// <param name="FieldOfView">In degrees. It is narrow, so that the far tiles are almost as large as the near ones.</param>
/// <param name="Pitch">How steeply the camera looks down, in degrees: the steeper, the deeper a row and the freer who stands on it.</param>
/// <param name="Border">What is seen of the land around the tiles at least, in tiles.</param>
/// <param name="Head">How far above the middle of its tile the tallest unit is seen, in tiles.</param>
public sealed record BoardFraming(float FieldOfView, float Pitch, float Border, float Head, BoardRoom Upright, BoardRoom Wide)
{
    public Quaternion Rotation => Rotations.FromDegrees(new Vector3(Pitch, 0, 0));

    private Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    private Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public static BoardFraming Of(Platform platform) => platform.Assets.Get<BoardFraming>("board/Framing");

    /// <summary>Gives the camera its lens and its pitch.</summary>
    /// <param name="board">Its columns and rows.</param>
    public BoardView Frame(Engine.World.Camera camera, Vector2 board)
    {
        (camera.FieldOfView, camera.Transform.Rotation) = (FieldOfView, Rotation);
        return View(camera.Platform.Screen, board);
    }

    /// <param name="board">Its columns and rows.</param>
    public BoardView View(Screen screen, Vector2 board)
    {
        // The room's edges, from the middle of the frame, as they lie at a distance of 1.
        var room = screen.IsWide ? Wide : Upright;
        var frame = screen.Size / screen.Unit;
        var unit = 2 * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2) / frame.Y;
        var (right, top, bottom) = (((frame.X / 2) - room.Side) * unit, ((frame.Y / 2) - room.Top) * unit, (room.Bottom - (frame.Y / 2)) * unit);

        // The outermost points that have to be seen: a near corner, and a head in the far row. From its middle the board
        // moves away until both are inside.
        var corner = new Vector3((MathF.Min(board.X, room.Columns) / 2) + Border, 0, -(board.Y / 2) - Border);
        var head = new Vector3(0, 0, (board.Y - 1) / 2) + (Up * Head);
        var (cornerDepth, headDepth) = (Vector3.Dot(corner, Forward), Vector3.Dot(head, Forward));
        var toFitWidth = (corner.X / right) - cornerDepth;
        var toFitHeight = (Vector3.Dot(head - corner, Up) - (top * headDepth) + (bottom * cornerDepth)) / (top - bottom);

        var distance = MathF.Max(toFitWidth, toFitHeight);
        var height = (bottom * (distance + cornerDepth)) - Vector3.Dot(corner, Up);
        var columns = MathF.Min(board.X, 2 * ((right * (distance + cornerDepth)) - Border));
        return new BoardView(-(Forward * distance) - (Up * height), columns, 1 / (distance * unit), room.Near);
    }
}

/// <summary>What the HUD leaves free for the board in a frame of one shape, in units of the interface.</summary>
/// <param name="Columns">The most that are seen at once. A wider board scrolls.</param>
/// <param name="Side">Taken at the left, and as much at the right.</param>
/// <param name="Bottom">Taken by all that can be pressed.</param>
/// <param name="Top">Taken above the heads of the last row.</param>
/// <param name="Near">The fraction of the distance from which a part of the board fills the frame: five columns at least, a hero and whom it can hit.</param>
public sealed record BoardRoom(int Columns, float Side, float Bottom, float Top, float Near);

/// <summary>A framed board.</summary>
/// <param name="Offset">The way from the board's middle to the camera. A zoom scales it.</param>
/// <param name="Columns">How many of its columns are seen at once.</param>
/// <param name="TileSize">Of a tile in the middle, in units of the interface.</param>
/// <param name="Near">As that of its <see cref="BoardRoom"/>.</param>
public readonly record struct BoardView(Vector3 Offset, float Columns, float TileSize, float Near);
