using System.Numerics;
using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>
/// Looks along its forward axis and draws what it sees behind the interface, or into a texture. Viewport places run
/// from 0 to 1 and screen places in pixels, both from the bottom left; their z is the distance in front of the camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Higher ones draw over lower ones.</summary>
    public int Depth
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
            {
                OnDisabled();
                OnEnabled();
            }
        }
    }

    /// <summary>The layers of the objects that it draws.</summary>
    public int[] Layers { get; set; } = [0];

    /// <summary>From the bottom to the top, in degrees.</summary>
    public float FieldOfView { get; set; } = 24;

    /// <summary>Whether things keep their size with distance.</summary>
    public bool IsFlat { get; set; }

    /// <summary>What a flat camera sees from the bottom to the top, in units of the world.</summary>
    public float FlatHeight { get; set; } = 10;

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 120;

    /// <summary>Lies behind everything where there is no scenery; what lower cameras drew shines through a clear one.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>The id under which images and materials show its view; empty for the screen.</summary>
    public string Texture { get; set; } = "";

    /// <summary>Of that texture, in pixels of the reference screen.</summary>
    public Vector2 TextureSize { get; set; } = new(512);

    /// <summary>Moves the main camera's finished frame by a fraction of its size. A shake made so needs no land drawn anew.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Whether the pointer means what it shows.</summary>
    public bool TakesPointer { get; internal set; } = true;

    /// <summary>Whether it is on its way between two shots. What lies over the world then stands elsewhere than the pointer means.</summary>
    public bool IsUnderWay => PointerShot is not null;

    /// <summary>Whether it shows something else than what the player picks from, or is on its way there or back.</summary>
    public bool ShowsCloseUp { get; internal set; }

    /// <summary>Where the pointer's rays begin.</summary>
    public Vector3 Eye => PointerShot?.Position ?? Transform.Position;

    public bool IsOnScreen => Texture.Length == 0;

    /// <summary>Without any layer it only clears the screen with its background, behind all other cameras.</summary>
    public bool IsBlind => Layers.Length == 0;

    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up);

    public Matrix4x4 Projection => IsFlat
        ? Matrix4x4.CreateOrthographicLeftHanded(FlatHeight * Aspect, FlatHeight, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(float.DegreesToRadians(FieldOfView), Aspect, Near, Far);

    /// <summary>From where the pointer reads the world, if not from where the camera is.</summary>
    internal Shot? PointerShot { get; set; }

    private Vector2 Size => IsOnScreen ? Platform.Screen.Size : TextureSize;

    private float Aspect => Size.X / Size.Y;

    public bool Draws(int layer) => Array.IndexOf(Layers, layer) >= 0;

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        return new Vector3((new Vector2(seen.X, seen.Y) / ExtentAt(seen.Z)) + new Vector2(0.5f), seen.Z);
    }

    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(Size, 1);

    public Vector2 ScreenToViewport(Vector2 position) => position / Size;

    public Vector3 ViewportToWorld(Vector3 place)
    {
        var aside = (new Vector2(place.X, place.Y) - new Vector2(0.5f)) * ExtentAt(place.Z);
        return Transform.Position + Vector3.Transform(new Vector3(aside, place.Z), Transform.Rotation);
    }

    /// <summary>What the pointer means there. It begins at the nearest distance that is drawn; its direction has length 1.</summary>
    public Ray ScreenToRay(Vector2 position)
    {
        var place = ScreenToViewport(position);
        if (PointerShot is { } shot)
        {
            var aside = (place - new Vector2(0.5f)) * ExtentAt(1, shot.FieldOfView);
            var direction = Vector3.Transform(new Vector3(aside, 1), shot.Rotation);
            return new Ray(shot.Position + (direction * Near), Vector3.Normalize(direction));
        }

        var origin = ViewportToWorld(new Vector3(place, Near));
        return new Ray(origin, Vector3.Normalize(ViewportToWorld(new Vector3(place, Far)) - origin));
    }

    /// <summary>From how far something of this width fills the viewport from left to right.</summary>
    public float DistanceToSpan(float width) => width / ExtentAt(1).X;

    protected override void OnEnabled()
    {
        var cameras = Platform.World.CameraList;
        cameras.Insert(cameras.FindLastIndex(other => other.Depth <= Depth) + 1, this);
    }

    protected override void OnDisabled() => Platform.World.CameraList.Remove(this);

    /// <summary>Width and height of what it sees at a distance.</summary>
    private Vector2 ExtentAt(float distance) => ExtentAt(distance, FieldOfView);

    private Vector2 ExtentAt(float distance, float fieldOfView) =>
        new Vector2(Aspect, 1) * (IsFlat ? FlatHeight : 2 * distance * MathF.Tan(float.DegreesToRadians(fieldOfView) / 2));
}
