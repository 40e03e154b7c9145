/*
 * Sorts unlit things and turns them into triangles for an UnlitRenderer. ViewRenderer asks
 * LiesOnGround whether a renderer goes to its ground list or its air list, and later hands it to
 * Add. Add picks one mode and one Paint for the whole thing, sets the texture, and passes on to
 * the method for its kind, which queues corners, squares or bands. No state stays here between
 * calls; the caller flushes what was queued.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>Makes triangles of meshes, particles, trails and beams.</summary>
internal static class UnlitShapes
{
    /// <summary>What stays below this height lies on the board, and figures stand on it.</summary>
    private const float GroundHeight = 0.12f;

    /// <summary>
    /// Cover for Blend.Glow, between the 0 of Additive and the 1 of the other blends.
    /// </summary>
    private const float GlowCover = 0.6f;

    /// <summary>
    /// Trails and beams never lie on the ground, and an emitter does only if it is flat. A mesh
    /// does if no vertex, placed in the world, is above GroundHeight; one without vertices passes
    /// too.
    /// </summary>
    public static bool LiesOnGround(this Renderer renderer)
    {
        if (renderer is not MeshRenderer { Mesh: { } mesh, FacesCamera: false, IsOnTop: false, Blend: not Blend.Solid })
        {
            return renderer is ParticleEmitter { IsFlat: true };
        }

        var placement = renderer.Transform.WorldMatrix;
        foreach (var vertex in mesh.Vertices)
        {
            if (Vector3.Transform(vertex, placement).Y > GroundHeight)
            {
                return false;
            }
        }

        return true;
    }

    public static void Add(this UnlitRenderer unlit, Renderer renderer, in Viewpoint view, float alpha = 1)
    {
        // The order of the arms matters: Invert wins over IsOnTop, and IsOnTop over Solid.
        var mode = renderer.Blend switch
        {
            Blend.Invert => UnlitMode.Invert,
            _ when renderer is MeshRenderer { IsOnTop: true } => UnlitMode.OnTop,
            Blend.Solid => UnlitMode.Solid,
            _ => UnlitMode.SeeThrough,
        };
        var paint = new Paint(renderer.Color.WithAlpha(renderer.Color.A * alpha), renderer.Blend switch { Blend.Additive => 0, Blend.Glow => GlowCover, _ => 1 });
        if (paint.Color.A <= 0)
        {
            return;
        }

        // Must come before any corner, since the methods below pass on neither texture nor mode.
        unlit.Use(renderer.Texture, mode);
        switch (renderer)
        {
            case MeshRenderer { Mesh: { } mesh } shown:
                AddMesh(unlit, shown, mesh, view, paint);
                break;
            case ParticleEmitter emitter:
                AddParticles(unlit, emitter, view, paint);
                break;
            case Trail trail:
                AddTrail(unlit, trail, view, paint);
                break;
            case Beam beam:
                AddBeam(unlit, beam, view, paint);
                break;
        }
    }

    private static void AddMesh(UnlitRenderer unlit, MeshRenderer renderer, Mesh mesh, in Viewpoint view, Paint paint)
    {
        var place = renderer.Transform;
        // A mesh that faces the camera keeps its scale and position, but takes the camera's
        // rotation instead of its own.
        var placement = renderer.FacesCamera
            ? Matrix4x4.CreateScale(place.WorldScale) * Matrix4x4.CreateFromQuaternion(view.Rotation) * Matrix4x4.CreateTranslation(place.Position)
            : place.WorldMatrix;
        // Only the translation is displaced, so the mesh moves as a whole and keeps its shape.
        placement.Translation = Displacement.Of(renderer, view).Place(placement.Translation);
        var hasColors = renderer.Material.UsesVertexColors && mesh.Colors.Length > 0;
        var isLit = renderer.Blend == Blend.Solid && mesh.Normals.Length > 0;
        var plain = paint.Ink(Color.White);
        // Leaves out an unfinished last triangle: of 8 indices, 6 are used.
        foreach (var i in mesh.Triangles.AsSpan(0, mesh.Triangles.Length / 3 * 3))
        {
            var color = hasColors ? mesh.Colors[i] : Color.White;
            if (isLit)
            {
                color *= LightOn(Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], placement)), view.Lighting);
            }

            unlit.AddCorner(
                Vector3.Transform(mesh.Vertices[i], placement), mesh.Uvs.Length > 0 ? mesh.Uvs[i] : new Vector2(0.5f), hasColors || isLit ? paint.Ink(color) : plain);
        }
    }

    /// <summary>
    /// A normal pointing down gets Bounce, one pointing up Sky, a level one half of each. The sun
    /// adds at most 0.7 of Key, and nothing to faces turned away from it.
    /// </summary>
    private static Color LightOn(Vector3 normal, in Lighting lighting)
    {
        var sun = MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(lighting.From)));
        var light = Color.Lerp(lighting.Bounce, lighting.Sky, (normal.Y + 1) / 2).Rgb + (lighting.Key.Rgb * sun * 0.7f);
        return new Color(light.X, light.Y, light.Z);
    }

    private static void AddParticles(UnlitRenderer unlit, ParticleEmitter emitter, in Viewpoint view, Paint paint)
    {
        var (origin, shown) = (emitter.Origin, Displacement.Of(emitter, view));
        var (right, up) = emitter.IsFlat
            ? (Vector3.UnitX, Vector3.UnitZ)
            : (Vector3.Transform(Vector3.UnitX, view.Rotation), Vector3.Transform(Vector3.UnitY, view.Rotation));
        foreach (ref readonly var particle in emitter.Particles)
        {
            var radius = particle.Size * emitter.SizeOverLife.Evaluate(particle.Age) / 2;
            var velocity = shown.Lean(particle.Velocity);
            var way = new Vector2(Vector3.Dot(velocity, right), Vector3.Dot(velocity, up));
            // Turns the top of the square along the velocity as seen in its plane: for a way of
            // (1, 0) the angle is -90 degrees, so toTop points along right.
            var (sin, cos) = MathF.SinCos(emitter.PointsAhead || emitter.Stretch > 0 ? MathF.Atan2(-way.X, way.Y) : particle.Angle);
            // Half the length. Only speed within the plane stretches it, so a particle flying
            // straight at the eye stays short.
            var toTop = ((up * cos) - (right * sin)) * ((radius * emitter.Aspect) + (way.Length() * emitter.Stretch / 2));
            // One that stands is raised by half its length, so that its position is at its foot.
            unlit.AddSquare(
                shown.Place(origin + particle.Position) + (emitter.Stands ? toTop : Vector3.Zero),
                ((right * cos) + (up * sin)) * radius,
                toTop,
                paint.Ink(emitter.ColorOverLife.Evaluate(particle.Age)));
        }
    }

    private static void AddTrail(UnlitRenderer unlit, Trail trail, in Viewpoint view, Paint paint)
    {
        var points = trail.Points;
        var shown = Displacement.Of(trail, view);
        var half = trail.Width * trail.Transform.WorldScale.X / 2;
        var (lastAcross, lastInk) = (Vector3.Zero, 0u);
        for (var i = 0; i < points.Length; i++)
        {
            var (at, age) = points[i];
            // Taken from the neighbours on both sides; the first and last point use themselves for
            // the missing one.
            var along = points[Math.Min(i + 1, points.Length - 1)].At - points[Math.Max(i - 1, 0)].At;
            // The width shrinks with age, down to nothing at age 1.
            var (across, ink) = (Across(along, view.Eye - at) * half * (1 - age), paint.Ink(trail.ColorOverLife.Evaluate(age)));
            if (i > 0)
            {
                // Starts with the edge and ink that the previous band ended with, so no gap opens
                // between them.
                unlit.AddBand(shown.Place(points[i - 1].At), lastAcross, lastInk, shown.Place(at), across, ink);
            }

            (lastAcross, lastInk) = (across, ink);
        }
    }

    /// <summary>Its ends fade as its sides do, however far it is stretched.</summary>
    private static void AddBeam(UnlitRenderer unlit, Beam beam, in Viewpoint view, Paint paint)
    {
        var (from, to) = (beam.Transform.Position, beam.Transform.ToWorld(Vector3.UnitZ));
        var across = Across(to - from, view.Eye - from) * beam.Width * beam.Transform.WorldScale.X / 2;
        // The share of the length that equals half the width: 0.4 wide and 2 long gives 0.1, so
        // the middle band runs from 0.1 to 0.9. The cap of 0.5 keeps the two ends from overlapping
        // on a short beam, and Epsilon prevents 0 / 0 on one without length.
        var end = MathF.Min(0.5f, across.Length() / MathF.Max(Vector3.Distance(from, to), float.Epsilon));
        var (first, last, ink) = (Vector3.Lerp(from, to, end), Vector3.Lerp(to, from, end), paint.Ink(Color.White));
        unlit.AddBand(from, across, 0, first, across, ink, 0, end);
        unlit.AddBand(first, across, ink, last, across, ink, end, 1 - end);
        unlit.AddBand(last, across, ink, to, across, 0, 1 - end, 1);
    }

    /// <summary>The direction in which a band is wide when it shows its face to the eye; none when it points there.</summary>
    private static Vector3 Across(Vector3 along, Vector3 toEye) =>
        Vector3.Cross(along, toEye) is var across && across.LengthSquared() > 1e-12f ? Vector3.Normalize(across) : Vector3.Zero;

    private readonly record struct Paint(Color Color, float Cover)
    {
        public uint Ink(Color own) => UnlitRenderer.Ink(own * Color, Cover);
    }
}
