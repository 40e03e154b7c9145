/*
 * Turns the interface's draw list into batches of triangles and paints them region by region.
 * Prepare comes first in a frame: if the draw list, the textures or the screen have a new version,
 * Build refills the mesh through the quad, image and text writers, and the result is copied into
 * the buffers and compared with the previous one. Draw then walks the batches and either issues a
 * slice of the index buffer or hands an ordered item to the painter. Mesh and buffers must match,
 * since index offsets are counted in the one and used in the other.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Fennow.Desktop.Interface;

/// <summary>Draws a mesh or an effect that lies between two canvases. It may leave the device in any state but with another target.</summary>
internal delegate void OrderedPainter(in DrawItem item);

/// <summary>Draws the interface's draw list. Its triangles are made anew only in frames in which that list has changed.</summary>
internal sealed class InterfaceRenderer : IDisposable
{
    private readonly GraphicsDevice device;
    private readonly Platform platform;
    private readonly TextureCache textures;
    private readonly OrderedPainter drawOrdered;
    private readonly InterfaceMesh mesh = new();
    /// <summary>
    /// Without culling, a graphic still shows when its matrix mirrors it and so reverses the
    /// winding of its triangles.
    /// </summary>
    private readonly RasterizerState cut = new() { CullMode = CullMode.None, ScissorTestEnable = true };
    private readonly SamplerState sampler = new() { Filter = TextureFilter.LinearMipPoint, AddressU = TextureAddressMode.Clamp, AddressV = TextureAddressMode.Clamp };
    private readonly InterfaceEffects effects;
    private readonly GlyphAtlas glyphs;
    private readonly QuadWriter quads;
    private readonly ImageShapes images;
    private readonly TextShapes texts;
    private readonly MeshBuffers buffers;
    private (int Drawing, int Textures, int Screen) builtVersion = (-1, -1, -1);

    public InterfaceRenderer(GraphicsDevice device, Platform platform, TextureCache textures, OrderedPainter drawOrdered)
    {
        this.device = device;
        this.platform = platform;
        this.textures = textures;
        this.drawOrdered = drawOrdered;
        effects = new InterfaceEffects(device);
        glyphs = new GlyphAtlas(device);
        buffers = new MeshBuffers(device);
        quads = new QuadWriter(mesh);
        images = new ImageShapes(quads, textures, platform);
        texts = new TextShapes(quads, glyphs, images);
    }

    /// <inheritdoc cref="InterfaceMesh.HasOrdered"/>
    public bool HasOrdered => mesh.HasOrdered;

    /// <inheritdoc cref="InterfaceMesh.SceneryBatches"/>
    public int? SceneryBatches => mesh.SceneryBatches;

    /// <summary>Brings its triangles up to date, and tells where the frame differs from the last one.</summary>
    /// <param name="scenery">Only where its scenery does.</param>
    public void Prepare(FrameRegions changed, FrameRegions scenery)
    {
        var version = (platform.Interface.Drawing.Version, textures.Version, platform.Screen.Version);
        if (version != builtVersion)
        {
            // The versions were read before Build, so one that moves on during Build leads to
            // another build in the next frame.
            builtVersion = version;
            Build();
            buffers.Fill(mesh);
            // Asked only after a build: the mesh keeps its earlier shapes until the next Clear, so
            // an unchanged frame would report the same changes again.
            mesh.FindChanges(changed);
            mesh.FindSceneryChanges(scenery);
        }

        // This runs without a rebuild too, because a mesh may be drawn for many frames after its
        // textures were looked up.
        foreach (var batch in mesh.Batches)
        {
            if (batch.Texture is { } shown)
            {
                textures.Keep(shown);
            }
        }

        if (mesh.HasOrdered)
        {
            changed.AddAll();
        }
        else
        {
            mesh.FindViews(changed);
        }
    }

    /// <summary>Draws some of its batches, as far as they lie in a part of the frame.</summary>
    public void Draw(Rectangle region, Range batches)
    {
        // A region counts y down from the top, the mesh up from the bottom: at a height of 960, a
        // region from 100 to 150 starts at 810.
        var place = new Rect(region.X, platform.Screen.Height - region.Bottom, region.Width, region.Height);
        var (first, end, firstIndex) = (batches.Start.GetOffset(mesh.Batches.Length), batches.End.GetOffset(mesh.Batches.Length), 0);
        // Starts at 0 even if the range does not, to count the indices of skipped batches: after
        // batches of 6 and 12 indices, the third begins at 18.
        for (var i = 0; i < end; i++)
        {
            var batch = mesh.Batches[i];
            if (i >= first && batch.Reaches(place))
            {
                Draw(batch, firstIndex, region);
            }

            firstIndex += batch.Indices.Count;
        }
    }

    public void Dispose()
    {
        buffers.Dispose();
        glyphs.Dispose();
        effects.Dispose();
        sampler.Dispose();
        cut.Dispose();
    }

    private void Draw(Batch batch, int firstIndex, Rectangle region)
    {
        if (batch.Texture is not { } texture)
        {
            drawOrdered(batch.Ordered);
            return;
        }

        (device.BlendState, device.DepthStencilState, device.RasterizerState) = (BlendState.AlphaBlend, DepthStencilState.None, cut);
        // The scissor takes the region as it is, not flipped, and cuts off what a batch has beyond
        // it. All state is set for each batch, as an ordered painter may have changed it.
        device.ScissorRectangle = region;
        device.SamplerStates[0] = sampler;
        effects.Apply(texture, platform.Screen.Size);
        buffers.Draw(firstIndex, batch.Indices.Count);
    }

    private void Build()
    {
        mesh.Clear();
        // Sees the whole list before the loop, as TextShapes leaves out any glyph that Find does
        // not return.
        glyphs.Prepare(platform.Interface.Drawing.Items);
        var screen = new Rect(Vector2.Zero, platform.Screen.Size);
        foreach (ref readonly var item in platform.Interface.Drawing.Items)
        {
            if (item.Source is not Graphic graphic)
            {
                mesh.AddOrdered(item);
            }
            else if (item.Alpha * graphic.Color.A > 0)
            {
                // What is fully transparent never gets here. That holds for texts too, whose
                // letters, outline and sprites all multiply their alpha by the text's own.
                quads.Begin(graphic, item.Clip.Intersect(screen), item.Solid, item.Alpha);
                Draw(graphic, item.Shift);
                // Otherwise a neighbour with the same texture would grow the same shape, and its
                // larger place would overlap more batches.
                mesh.EndShape();
            }
        }
    }

    private void Draw(Graphic graphic, ColorShift shift)
    {
        switch (graphic)
        {
            case Image image:
                images.Draw(image, shift);
                break;
            case TextureImage image:
                images.Draw(image, shift);
                break;
            case Text text:
                texts.Draw(text, shift);
                break;
        }
    }
}
