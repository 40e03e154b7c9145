using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>The soft spots that stand for light and shade: round shadows, pools of lamplight, glows, flames; and the bases of units.</summary>
internal static class SoftShapes
{
    /// <summary>Just above the stones and blades of a tile.</summary>
    private static readonly Vector3 lift = new(0, 0.03f, 0);

    /// <summary>It falls away from the light and is longer that way.</summary>
    public static void AddShadow(this UnlitRenderer unlit, in Lighting lighting, Vector3 at, float radius, float strength)
    {
        var away = -lighting.From with { Y = 0 };
        var along = away.LengthSquared() > 1e-6f ? Vector3.Normalize(away) : Vector3.UnitZ;
        unlit.Use(SoftTextures.Blob, UnlitMode.SeeThrough);
        unlit.AddSquare(
            at + lift + (away / lighting.From.Length() * radius * 0.38f),
            along * radius * 1.22f,
            Vector3.Cross(along, Vector3.UnitY) * radius,
            UnlitRenderer.Ink(lighting.Shadow.WithAlpha(lighting.ShadowPower * strength)));
    }

    public static void AddBase(this UnlitRenderer unlit, string sprite, Vector3 at, float radius, float alpha)
    {
        unlit.Use(sprite, UnlitMode.SeeThrough);
        unlit.AddOnGround(at, radius, UnlitRenderer.Ink(Color.White.WithAlpha(alpha)));
    }

    /// <summary>Lamps light the ground: first what is there gets brighter, then it takes a little of their colour.</summary>
    public static void AddPools(this UnlitRenderer unlit, in Lighting lighting, List<Lamp> lamps, float ground)
    {
        if (lighting.Lamps > 0)
        {
            unlit.AddPools(lamps, ground, SoftTextures.Blob, UnlitMode.Brighten, lighting.Lamps, size: 1);
            unlit.AddPools(lamps, ground, SoftTextures.Glow, UnlitMode.SeeThrough, 0.3f * lighting.Lamps, size: 0.75f);
        }
    }

    public static void AddGlows(this UnlitRenderer unlit, in Viewpoint view, List<Lamp> lamps)
    {
        var (right, up) = (Vector3.Transform(Vector3.UnitX, view.Rotation), Vector3.Transform(Vector3.UnitY, view.Rotation));
        foreach (var lamp in lamps)
        {
            var strength = 0.75f * lamp.Power * (0.55f + (0.45f * view.Lighting.Glow));
            // A little towards the eye, so that what glows does not hide its own glow.
            var middle = lamp.At + (Vector3.Normalize(view.Eye - lamp.At) * lamp.Size * 0.25f);
            unlit.Use(SoftTextures.Glow, UnlitMode.SeeThrough);
            unlit.AddSquare(middle, right * lamp.Size, up * lamp.Size, UnlitRenderer.Ink(lamp.Color.WithAlpha(strength * MathF.Min(1, strength)), cover: 0));
        }
    }

    /// <param name="time">In seconds.</param>
    public static void AddFlames(this UnlitRenderer unlit, in Viewpoint view, List<Lamp> lamps, double time)
    {
        // A float cannot tell the frames of a long session apart.
        const double Loop = 1000;
        var (right, up) = (Vector3.Transform(Vector3.UnitX, view.Rotation), Vector3.Transform(Vector3.UnitY, view.Rotation));
        for (var i = 0; i < lamps.Count; i++)
        {
            for (var number = 0; lamps[i].Flame > 0 && number < Flame.Tongues; number++)
            {
                var (foot, size, lean, color) = Flame.TongueOf(lamps[i], number, (float)(time % Loop) + (i * 1.7f));
                var rise = ((up * size.Y) + (right * lean)) / 2;
                unlit.Use(SoftTextures.Tongue, UnlitMode.SeeThrough);
                unlit.AddSquare(lamps[i].At + (right * foot.X) + (up * foot.Y) + rise, right * size.X, rise, UnlitRenderer.Ink(color, Tongue.Opacity));
            }
        }
    }

    private static void AddPools(this UnlitRenderer unlit, List<Lamp> lamps, float ground, string texture, UnlitMode mode, float strength, float size)
    {
        foreach (var lamp in lamps)
        {
            if (lamp.Pool > 0)
            {
                var deeper = lamp.Color * Color.Lerp(lamp.Color, Color.White, 0.5f);
                unlit.Use(texture, mode);
                unlit.AddOnGround(lamp.At with { Y = ground }, lamp.Pool * size, UnlitRenderer.Ink(deeper.WithAlpha(strength * MathF.Min(1, lamp.Power)), cover: 0));
            }
        }
    }

    private static void AddOnGround(this UnlitRenderer unlit, Vector3 at, float radius, uint ink) =>
        unlit.AddSquare(at + lift, Vector3.UnitX * radius, Vector3.UnitZ * radius, ink);
}
