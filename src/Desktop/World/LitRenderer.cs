/*
 * Draws meshes with three effects: one for figures, one for land, and one for both outlines and
 * passes that write only depth. Begin has to come first for each view, because it stores the
 * viewpoint from which later calls take their matrix, eye and light. Each drawing method fills in
 * its effect's values and ends in Draw, which uploads a mesh when it first meets it, sets the
 * device's states and issues the triangles. The bones lie in one shared array, so they have to be
 * taken before a posed mesh is drawn.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using Color = Fennow.Engine.Color;
using Texture = Fennow.Engine.World.Texture;
using XnaVector4 = Microsoft.Xna.Framework.Vector4;

namespace Fennow.Desktop.World;

/// <summary>Draws figures and land, lit and with the look of brush strokes. A mesh stays on the graphics card as long as it lives.</summary>
internal sealed class LitRenderer(GraphicsDevice device) : IDisposable
{
    /// <summary>How far a coloured outline lies behind its figure: further than an arm lies before the body.</summary>
    private const float SilhouetteDepth = 0.2f;

    private const float BlockerLine = 0.022f;

    private readonly Effect painted = LitEffects.Painted(device);
    private readonly Effect land = LitEffects.Land(device);
    private readonly Effect outline = LitEffects.Outline(device);
    private readonly Texture2D strokes = WorldTextures.Upload(device, Texture.Paint(128, 128, StrokeAt));
    private readonly BlendState depthOnly = new() { ColorWriteChannels = ColorWriteChannels.None };
    private readonly RasterizerState fronts = new() { CullMode = CullMode.CullCounterClockwiseFace, ScissorTestEnable = true };
    private readonly RasterizerState backs = new() { CullMode = CullMode.CullClockwiseFace, ScissorTestEnable = true };
    /// <summary>
    /// Keyed by the mesh object without keeping it alive. A mesh is uploaded once, so later changes
    /// to its arrays would not show.
    /// </summary>
    private readonly ConditionalWeakTable<ColoredMesh, Buffers> uploaded = [];
    /// <summary>
    /// Entries beyond the current pose keep older values, so a mesh may only refer to bones that
    /// its pose has.
    /// </summary>
    private readonly XnaVector4[] bones = new XnaVector4[LitEffects.VectorsOfBones];
    private Viewpoint view;

    /// <summary>
    /// The land's effect is left out, since DrawLand takes the view itself. The outline needs no
    /// light.
    /// </summary>
    public void Begin(in Viewpoint next)
    {
        view = next;
        outline.Parameters["ViewProjection"].SetValue(view.ViewProjection);
        outline.Parameters["Eye"].SetValue(view.Eye);
        TakeView(painted);
    }

    /// <summary>Draws some of the land's chunks.</summary>
    public void DrawLand(Land shown, in Matrix4x4 placement, ReadOnlySpan<ColoredMesh> chunks)
    {
        var (values, lighting) = (land.Parameters, view.Lighting);
        TakeView(land);
        TakeLight(land, brightness: 1, Shading.RimOfLand);
        values["Placement"].SetValue(placement);
        values["Slant"].SetValue(Land.Slant);
        values["BoardSize"].SetValue(shown.Size);
        values["GroundTint"].SetValue(new Vector4(lighting.GroundTint.Rgb, lighting.GroundTint.A));
        values["Surround"].SetValue(new Vector4(lighting.Surround.Rgb, lighting.Surround.A));
        values["Haze"].SetValue(lighting.Haze.Rgb);
        values["Mist"].SetValue(lighting.MistColour.Rgb);
        // X and Y are where haze starts and is full: a range of 10 to 20 with the horizon at 5
        // gives 15 to 25 along z. Z and W are the heights at which mist starts and is full.
        values["Ranges"].SetValue(new Vector4(lighting.HazeRange + new Vector2(view.Horizon), lighting.Mist.X, lighting.Mist.Y));
        foreach (var chunk in chunks)
        {
            Draw(chunk, land, BlendState.Opaque, fronts);
        }
    }

    /// <summary>Draws a dark line around them.</summary>
    public void DrawBlockerLines(ColoredMesh blockers, in Matrix4x4 placement)
    {
        // The outline's shader places vertices only by bones, so the placement goes in as bone 0,
        // which the vertices have to name.
        TakeBones([placement]);
        DrawOutline(blockers, BlockerLine, Color.Clear);
    }

    /// <summary>Draws nothing, but lets the mesh hide what is drawn behind it.</summary>
    public void DrawDepth(ColoredMesh mesh, in Matrix4x4 placement)
    {
        TakeBones([placement]);
        // The effect keeps the values of the last outline; without these zeros the depth would be
        // that of a grown, set back mesh.
        outline.Parameters["Width"].SetValue(0f);
        outline.Parameters["Setback"].SetValue(0f);
        Draw(mesh, outline, depthOnly, fronts);
    }

    public void DrawFigure(in FigureLook look, ReadOnlySpan<Matrix4x4> pose)
    {
        if (look.Light is { } light)
        {
            view = view with { Lighting = light };
            // The light's direction and glow are set along with the view, so a new light needs
            // this as well as TakeLight.
            TakeView(painted);
        }

        TakeBones(pose);
        TakeLight(painted, view.Lighting.Units, Shading.RimOfFigures);
        var values = painted.Parameters;
        values["Feet"].SetValue(Shading.DarkFeet);
        values["Tint"].SetValue(new Vector4(look.Tint.Rgb, look.Tint.A));
        values["Flash"].SetValue(look.Flash);
        values["Grey"].SetValue(look.Grey);
        if (look.Tint.A < 1)
        {
            // Only its nearest surface is blended: one sees through a ghost, not into it.
            Draw(look.Mesh, painted, depthOnly, fronts);
            // The same shader gives the same depths again, and the default test lets equal depths
            // pass. The shader has already multiplied the colour by the alpha, as this blending
            // expects.
            Draw(look.Mesh, painted, BlendState.AlphaBlend, fronts);
            return;
        }

        Draw(look.Mesh, painted, BlendState.Opaque, fronts);
        DrawOutline(look.Mesh, look.Line, look.LineColor);
    }

    public void Dispose()
    {
        foreach (var (_, buffers) in uploaded)
        {
            buffers.Vertices.Dispose();
            buffers.Triangles.Dispose();
        }

        Array.ForEach<IDisposable>([painted, land, outline, strokes, depthOnly, fronts, backs], static owned => owned.Dispose());
    }

    /// <summary>Red is brightness in four sizes of stroke, green is warmth in two.</summary>
    private static Color StrokeAt(Vector2 place)
    {
        float Layer(int cells, int seed) => Noise.Tiled(place.X, 1 - place.Y, cells, seed);
        // Each channel's weights add up to 1 (0.35 + 0.3 + 0.2 + 0.15, and 0.6 + 0.4), so it stays
        // within the range of the noise.
        return new Color(
            (0.35f * Layer(4, 1)) + (0.3f * Layer(9, 20)) + (0.2f * Layer(22, 50)) + (0.15f * Layer(50, 90)), (0.6f * Layer(3, 70)) + (0.4f * Layer(12, 33)), 0);
    }

    /// <summary>
    /// Transposing turns columns into vectors, so that the shader gets each coordinate by one dot
    /// product. The translation lands in W, where positions pick it up and normals, with a W of 0,
    /// don't. Bone 2 fills entries 6 to 8.
    /// </summary>
    private void TakeBones(ReadOnlySpan<Matrix4x4> pose)
    {
        for (var i = 0; i < pose.Length; i++)
        {
            var columns = Matrix4x4.Transpose(pose[i]);
            (bones[3 * i], bones[(3 * i) + 1], bones[(3 * i) + 2]) = (columns.X, columns.Y, columns.Z);
        }
    }

    private void TakeView(Effect effect)
    {
        var values = effect.Parameters;
        values["ViewProjection"].SetValue(view.ViewProjection);
        values["Eye"].SetValue(view.Eye);
        values["ToLight"].SetValue(Vector3.Normalize(view.Lighting.From));
        values["Glow"].SetValue(view.Lighting.Glow);
        values["Strokes"].SetValue(strokes);
    }

    /// <summary>
    /// Brightness scales all but the rim light, which has its own strength.
    /// </summary>
    private void TakeLight(Effect effect, float brightness, float rim)
    {
        var (values, lighting) = (effect.Parameters, view.Lighting);
        values["Key"].SetValue(lighting.Key.Rgb * Shading.KeyStrength * brightness);
        values["Sky"].SetValue(lighting.Sky.Rgb * brightness);
        values["Bounce"].SetValue(lighting.Bounce.Rgb * brightness);
        values["Rim"].SetValue(lighting.Rim.Rgb * rim);
    }

    private void DrawOutline(ColoredMesh mesh, float width, Color color)
    {
        outline.Parameters["Width"].SetValue(width);
        // With alpha 0 the setback grows with the width; with alpha 1 it is the fixed silhouette
        // depth, and between them it is blended.
        outline.Parameters["Setback"].SetValue(float.Lerp(Shading.LineSetback * width, SilhouetteDepth, color.A));
        outline.Parameters["Line"].SetValue(new Vector4(color.Rgb, color.A));
        // Only the faces turned away are drawn, so the grown mesh doesn't cover the figure. A hull
        // is posed by the bones already taken, so it has to share the mesh's numbering.
        Draw(mesh.Hull ?? mesh, outline, BlendState.Opaque, backs);
    }

    private void Draw(ColoredMesh mesh, Effect effect, BlendState blending, RasterizerState sides)
    {
        if (mesh.Triangles.Length == 0)
        {
            return;
        }

        if (!uploaded.TryGetValue(mesh, out var buffers))
        {
            uploaded.Add(mesh, buffers = Upload(mesh));
        }

        (device.BlendState, device.DepthStencilState, device.RasterizerState) = (blending, DepthStencilState.Default, sides);
        // Stroke coordinates run past 1 and have to repeat: at 0.17 for each unit, the pattern
        // recurs about every 5.9 units along x.
        device.SamplerStates[0] = SamplerState.LinearWrap;
        // The land's effect has no such parameter, so this is skipped for it.
        effect.Parameters["Bones"]?.SetValue(bones);
        // Applying sends the values to the device, so all of them have to be set before this.
        effect.ApplyAfresh();
        device.SetVertexBuffer(buffers.Vertices);
        device.Indices = buffers.Triangles;
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, 0, mesh.Triangles.Length / 3);
    }

    private Buffers Upload(ColoredMesh mesh)
    {
        var buffers = new Buffers(
            new VertexBuffer(device, LitEffects.Layout, mesh.Vertices.Length, BufferUsage.WriteOnly),
            new IndexBuffer(device, IndexElementSize.ThirtyTwoBits, mesh.Triangles.Length, BufferUsage.WriteOnly));
        buffers.Vertices.SetData(mesh.Vertices);
        buffers.Triangles.SetData(mesh.Triangles);
        return buffers;
    }

    private sealed record Buffers(VertexBuffer Vertices, IndexBuffer Triangles);
}
