using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>A soft spot of light in the air.</summary>
/// <param name="Size">Its radius.</param>
/// <param name="Pool">The radius of the light that it throws on the ground by night.</param>
/// <param name="Flame">The height of the fire that burns in it; 0 for none.</param>
public readonly record struct Lamp(Vector3 At, float Size, Color Color, float Power, float Pool, float Flame = 0)
{
    /// <summary>Where it is, and how large, after a placement.</summary>
    public Lamp Placed(in Matrix4x4 placement)
    {
        var scale = Vector3.TransformNormal(Vector3.UnitX, placement).Length();
        return this with { At = Vector3.Transform(At, placement), Size = Size * scale, Pool = Pool * scale, Flame = Flame * scale };
    }
}
