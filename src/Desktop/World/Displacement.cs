using System.Numerics;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>From where something unlit is to where it is drawn, see <see cref="Renderer.Leans"/> and <see cref="Renderer.Nearer"/>.</summary>
/// <param name="Back">For each unit of height.</param>
internal readonly record struct Displacement(Vector3 Back, Vector3 Nearer)
{
    /// <summary>How tall a unit of a leaning figure's height is on the screen.</summary>
    private const float ShownHeight = 0.9f;

    public static Displacement Of(Renderer renderer, in Viewpoint view)
    {
        var up = Vector3.Transform(Vector3.UnitY, view.Rotation);
        var ahead = up with { Y = 0 };
        return new Displacement(
            renderer.Leans && up.Y is >= 0 and < ShownHeight ? ahead * (ShownHeight - up.Y) / ahead.LengthSquared() : Vector3.Zero,
            renderer.Nearer == 0 ? Vector3.Zero : Vector3.Normalize(view.Eye - renderer.Transform.Position) * renderer.Nearer);
    }

    public Vector3 Lean(Vector3 way) => way + (Back * way.Y);

    public Vector3 Place(Vector3 point) => Lean(point) + Nearer;
}
