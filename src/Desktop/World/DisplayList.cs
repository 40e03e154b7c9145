using System.Numerics;
using System.Runtime.InteropServices;
using Fennow.Desktop.Interface;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;
using Color = Fennow.Engine.Color;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.World;

/// <summary>What all that one camera sees begins with.</summary>
/// <param name="Backdrop">What the target begins with; null keeps what lower cameras drew.</param>
/// <param name="Background">Lies over that.</param>
internal readonly record struct ViewStart(Viewpoint View, TerrainView? Land, XnaColor? Backdrop, Color Background);

/// <summary>
/// What the cameras of one target see, in the order in which it is drawn. It is written down anew for each frame, so that
/// only the parts in which it differs from the frame before have to be drawn.
/// </summary>
internal sealed class DisplayList
{
    private readonly List<(Kind Kind, int Index)> steps = [];
    private readonly List<ViewStart> views = [];
    private readonly List<Run> runs = [];
    private readonly List<PosedFigure> figures = [];
    private readonly List<Matrix4x4> bones = [];
    private UnlitVertex[] corners = new UnlitVertex[256];
    private int cornerCount;

    /// <summary>Behind the last of what lies on the ground.</summary>
    private (int Step, int Run) groundEnd;

    private enum Kind
    {
        View,
        Triangles,
        Figure,
    }

    /// <summary>Of the target, in pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>What the target begins with.</summary>
    public XnaColor Backdrop => views is [{ Backdrop: { } backdrop }, ..] ? backdrop : XnaColor.Transparent;

    /// <summary>An image of its ground, if there is one: then only what stands on it has to be drawn.</summary>
    public Texture2D? Ground { get; set; }

    private Matrix4x4 ViewProjection => views[^1].View.ViewProjection;

    public void Clear(Vector2 size)
    {
        Size = size;
        steps.Clear();
        views.Clear();
        runs.Clear();
        figures.Clear();
        bones.Clear();
        cornerCount = 0;
        groundEnd = default;
        Ground = null;
    }

    public void Begin(in ViewStart view)
    {
        steps.Add((Kind.View, views.Count));
        views.Add(view);
    }

    public void Add(Texture2D texture, UnlitMode mode, ReadOnlySpan<UnlitVertex> triangles)
    {
        if (cornerCount + triangles.Length > corners.Length)
        {
            Array.Resize(ref corners, (int)BitOperations.RoundUpToPowerOf2((uint)(cornerCount + triangles.Length)));
        }

        triangles.CopyTo(corners.AsSpan(cornerCount));
        steps.Add((Kind.Triangles, runs.Count));
        runs.Add(new Run(texture, mode, cornerCount, triangles.Length, PlaceOf(triangles, ViewProjection)));
        cornerCount += triangles.Length;
    }

    public void Add(in FigureLook look, ReadOnlySpan<Matrix4x4> pose)
    {
        steps.Add((Kind.Figure, figures.Count));
        figures.Add(new PosedFigure(look, bones.Count, pose.Length, PlaceOf(look, pose)));
        bones.AddRange(pose);
    }

    /// <summary>What the lowest camera has seen so far is the ground, on which all else stands.</summary>
    public void EndGround()
    {
        if (views.Count == 1)
        {
            groundEnd = (steps.Count, runs.Count);
        }
    }

    /// <summary>Tells where its ground looks different from an earlier one's.</summary>
    public void FindGroundChanges(DisplayList earlier, FrameRegions changed)
    {
        if (HasSameViews(earlier, changed))
        {
            FindChanges(earlier, Math.Max(groundEnd.Run, earlier.groundEnd.Run), changed);
        }
    }

    /// <summary>Tells where it shows something else than an earlier one.</summary>
    public void FindChanges(DisplayList earlier, FrameRegions changed)
    {
        if (!HasSameViews(earlier, changed))
        {
            return;
        }

        FindChanges(earlier, Math.Max(runs.Count, earlier.runs.Count), changed);
        for (var i = 0; i < Math.Max(figures.Count, earlier.figures.Count); i++)
        {
            if (i >= figures.Count || i >= earlier.figures.Count || figures[i].Look != earlier.figures[i].Look
                || !BonesOf(figures[i]).SequenceEqual(earlier.BonesOf(earlier.figures[i])))
            {
                AddPlace(figures, i, changed);
                AddPlace(earlier.figures, i, changed);
            }
        }
    }

    /// <summary>Draws what reaches a part of the target, which has been cleared.</summary>
    public void Draw(GraphicsDevice device, SurfaceRenderers surfaces, Rect part, bool isGroundOnly)
    {
        var firstRun = Ground is null ? 0 : groundEnd.Run;
        foreach (var (kind, index) in CollectionsMarshal.AsSpan(steps)[..(isGroundOnly ? groundEnd.Step : steps.Count)])
        {
            if (kind == Kind.View)
            {
                Begin(device, surfaces, views[index], isFirst: index == 0);
            }
            else if (kind == Kind.Triangles && index >= firstRun && runs[index] is var run && run.Place.Overlaps(part))
            {
                surfaces.Flat.Draw(run.Texture, run.Mode, corners, run.First, run.Count);
            }
            else if (kind == Kind.Figure && figures[index] is var figure && figure.Place.Overlaps(part))
            {
                surfaces.Solid.DrawFigure(figure.Look, BonesOf(figure));
            }
        }
    }

    private static void AddPlace<T>(List<T> shapes, int index, FrameRegions changed)
        where T : IPlaced
    {
        if (index < shapes.Count)
        {
            changed.Add(shapes[index].Place);
        }
    }

    private void Begin(GraphicsDevice device, SurfaceRenderers surfaces, in ViewStart start, bool isFirst)
    {
        surfaces.Begin(start.View);
        if (isFirst && Ground is { } ground)
        {
            surfaces.Flat.Cover(ground);
        }
        else if (start.Land is { } land)
        {
            land.Show();
        }
        else if (start.Background.A > 0)
        {
            surfaces.Flat.Use("", UnlitMode.OnTop);
            surfaces.Flat.FillTarget(start.Background);
        }

        if (!isFirst)
        {
            // A camera draws over all that lower ones have drawn. The device clears the whole viewport.
            var viewport = device.Viewport;
            device.Viewport = new Viewport(device.ScissorRectangle);
            device.Clear(ClearOptions.DepthBuffer, XnaColor.Transparent, 1, 0);
            device.Viewport = viewport;
        }

        if (start.Land is { Shot: var shot })
        {
            surfaces.Solid.DrawDepth(shot.Land.Blockers, shot.Placement);
        }
    }

    private ReadOnlySpan<UnlitVertex> CornersOf(in Run run) => corners.AsSpan(run.First, run.Count);

    private ReadOnlySpan<Matrix4x4> BonesOf(in PosedFigure figure) => CollectionsMarshal.AsSpan(bones).Slice(figure.FirstBone, figure.Bones);

    /// <summary>Where that is not so, all has changed.</summary>
    private bool HasSameViews(DisplayList earlier, FrameRegions changed)
    {
        if (Size == earlier.Size && CollectionsMarshal.AsSpan(views).SequenceEqual(CollectionsMarshal.AsSpan(earlier.views)))
        {
            return true;
        }

        changed.AddAll();
        return false;
    }

    private void FindChanges(DisplayList earlier, int runCount, FrameRegions changed)
    {
        for (var i = 0; i < runCount; i++)
        {
            if (i < runs.Count && i < earlier.runs.Count && runs[i].HasSameLook(earlier.runs[i]))
            {
                FindChanges(CornersOf(runs[i]), earlier.CornersOf(earlier.runs[i]), changed);
                continue;
            }

            AddPlace(runs, i, changed);
            AddPlace(earlier.runs, i, changed);
        }
    }

    private void FindChanges(ReadOnlySpan<UnlitVertex> triangles, ReadOnlySpan<UnlitVertex> earlier, FrameRegions changed)
    {
        if (triangles.SequenceEqual(earlier))
        {
            return;
        }

        for (var i = 0; i < Math.Max(triangles.Length, earlier.Length); i += 3)
        {
            var now = At(triangles, i);
            var before = At(earlier, i);
            if (!now.SequenceEqual(before))
            {
                changed.Add(PlaceOf(now, ViewProjection));
                changed.Add(PlaceOf(before, ViewProjection));
            }
        }

        static ReadOnlySpan<UnlitVertex> At(ReadOnlySpan<UnlitVertex> all, int first) => first < all.Length ? all.Slice(first, 3) : [];
    }

    private Rect PlaceOf(ReadOnlySpan<UnlitVertex> triangles, in Matrix4x4 viewProjection)
    {
        var bounds = ClipBounds.None;
        foreach (ref readonly var corner in triangles)
        {
            bounds.Add(Vector4.Transform(corner.Position, viewProjection));
        }

        return bounds.Place(Size, margin: 0);
    }

    private Rect PlaceOf(in FigureLook look, ReadOnlySpan<Matrix4x4> pose)
    {
        var (bounds, viewProjection) = (ClipBounds.None, ViewProjection);
        for (var bone = 0; bone < pose.Length; bone++)
        {
            var (min, max) = look.Mesh.BoneBoxes[bone];
            var toClip = pose[bone] * viewProjection;
            for (var corner = 0; corner < 8 && min.X <= max.X; corner++)
            {
                bounds.Add(Vector4.Transform(Vector3.Lerp(min, max, new Vector3(corner & 1, corner >> 1 & 1, corner >> 2)), toClip));
            }
        }

        return bounds.Place(Size, look.Line * new Vector3(viewProjection.M12, viewProjection.M22, viewProjection.M32).Length());
    }

    private interface IPlaced
    {
        /// <summary>In pixels from the target's lower left corner.</summary>
        Rect Place { get; }
    }

    private readonly record struct Run(Texture2D Texture, UnlitMode Mode, int First, int Count, Rect Place) : IPlaced
    {
        /// <summary>What a camera sees may change at any time.</summary>
        public bool HasSameLook(in Run other) => Texture == other.Texture && Mode == other.Mode && Texture is not RenderTarget2D;
    }

    private readonly record struct PosedFigure(FigureLook Look, int FirstBone, int Bones, Rect Place) : IPlaced;
}
