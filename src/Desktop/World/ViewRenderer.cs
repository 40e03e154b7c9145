using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using Blend = Fennow.Engine.World.Blend;
using XnaColor = Microsoft.Xna.Framework.Color;

namespace Fennow.Desktop.World;

/// <summary>
/// Draws what one camera sees, layer on layer: the land, what lies on the ground, what is solid, what can be seen
/// through. The tiles leave no depth, so flat things on them never flicker and lie in their own order.
/// </summary>
internal sealed class ViewRenderer(GraphicsDevice device, WorldState world, IClock clock, SurfaceRenderers surfaces) : IDisposable
{
    private const float BaseRadius = 0.54f;
    private const float SmallestShadow = 0.46f;

    /// <summary>In tiles, so that two who stand beside each other are in it.</summary>
    private const float MiddleOfCloseUp = 1.1f;

    /// <summary>How far beyond its mesh at rest a figure reaches with its clips, its shadow and its light.</summary>
    private static readonly Vector3 reach = new(2);

    private readonly Dictionary<Camera, TerrainCache> lands = [];
    private readonly List<Figure> figures = [];
    private readonly List<Renderer> onGround = [];
    private readonly List<Renderer> inAir = [];
    private readonly List<Lamp> lamps = [];
    private LightFade light;

    /// <summary>Along the middle of the view; null while the camera shows the whole board.</summary>
    private Ray? closeUp;

    /// <summary>Writes down what a camera sees. It may leave the device with another target.</summary>
    /// <param name="backdrop">What the target begins with; null keeps what lower cameras drew.</param>
    public void Record(Camera camera, DisplayList list, int width, int height, XnaColor? backdrop)
    {
        var view = Viewpoint.Of(camera, world);
        var (scenery, flat) = (world.SceneryOf(camera), surfaces.Flat);
        light = world.LightFadeOf(camera);
        closeUp = world.MainCamera is { ShowsCloseUp: true, Transform: var place } ? new Ray(place.Position, place.Forward) : null;
        var shown = scenery?.Land is { } seen ? LandOf(camera).Prepare(seen, scenery.Transform.WorldMatrix, view, light, width, height) : (TerrainView?)null;
        list.Begin(new ViewStart(view, shown, backdrop, camera.Background));
        flat.Recording = list;
        Gather(camera, view);
        if (light.Wave is not null && scenery?.Land is { } lit)
        {
            LightLamps(lit, scenery.Transform.WorldMatrix);
        }

        AddGround(view, scenery?.Transform.Position.Y ?? 0);
        list.EndGround();
        AddSolids(view, list);
        foreach (var renderer in inAir)
        {
            if (renderer.Blend != Blend.Solid)
            {
                flat.Add(renderer, view);
            }
        }

        flat.AddGlows(view, lamps);
        flat.AddFlames(view, lamps, clock.GameTime);
        flat.Flush();
        flat.Recording = null;
    }

    /// <summary>Draws a single thing over all that is on the current target.</summary>
    public void DrawAlone(Renderer renderer, in Viewpoint view, float alpha)
    {
        surfaces.Begin(view);
        light = default;
        device.Clear(ClearOptions.DepthBuffer, XnaColor.Transparent, 1, 0);
        if (renderer is not Figure figure)
        {
            surfaces.Flat.Add(renderer, view, alpha);
        }
        else if (figure.Shown is not null)
        {
            lamps.Clear();
            GatherLamps(figure, alpha);
            if (MeshOf(figure) is { } mesh)
            {
                var pose = figure.Pose();
                surfaces.Solid.DrawFigure(LookOf(figure, mesh, alpha), pose);
            }

            surfaces.Flat.AddGlows(view, lamps);
            surfaces.Flat.AddFlames(view, lamps, clock.GameTime);
        }

        surfaces.Flat.Flush();
    }

    /// <summary>Lets go of the images of land that no camera has asked for.</summary>
    public void EndFrame()
    {
        foreach (var (camera, land) in lands)
        {
            if (!land.IsUsed)
            {
                land.Dispose();
                lands.Remove(camera);
            }

            land.IsUsed = false;
        }
    }

    public void Dispose()
    {
        foreach (var land in lands.Values)
        {
            land.Dispose();
        }
    }

    /// <summary>A unit that flies or falls from the sky leaves its shadow on the board.</summary>
    private static Vector3 GroundUnder(Figure figure, float boardHeight)
    {
        const float HighestStep = 0.1f;
        var at = figure.Transform.Position + figure.Step;
        return figure.Stance is Stance.Unit or Stance.Thing ? at with { Y = MathF.Min(at.Y, boardHeight + HighestStep) } : at;
    }

    /// <summary>Behind all others of its order.</summary>
    private static void AddInOrder(List<Renderer> ordered, Renderer renderer)
    {
        var place = ordered.Count;
        while (place > 0 && ordered[place - 1].Order > renderer.Order)
        {
            place--;
        }

        ordered.Insert(place, renderer);
    }

    /// <summary>In a close-up of the board the fine one is for who stands in its middle.</summary>
    private ColoredMesh? MeshOf(Figure figure) => figure.Shown is not { } model ? null
        : figure.Stance == Stance.CloseUp ? model.MeshAt(MeshDetail.Fine)
        : closeUp is { } axis && Vector3.Cross(figure.Transform.Position - axis.Origin, axis.Direction).Length() < MiddleOfCloseUp ? model.FinestMesh()
        : model.MeshAt(MeshDetail.Coarse);

    private TerrainCache LandOf(Camera camera)
    {
        if (!lands.TryGetValue(camera, out var land))
        {
            lands[camera] = land = new TerrainCache(device, surfaces);
        }

        return land;
    }

    private void Gather(Camera camera, in Viewpoint view)
    {
        figures.Clear();
        onGround.Clear();
        inAir.Clear();
        lamps.Clear();
        for (var i = 0; i < world.Renderers.Count; i++)
        {
            var renderer = world.Renderers[i];
            if (!camera.Draws(renderer.Object.Layer) || !renderer.Exists || renderer.IsInScreen)
            {
                continue;
            }

            if (renderer is not Figure figure)
            {
                AddInOrder(renderer.LiesOnGround() ? onGround : inAir, renderer);
            }
            else if (figure.Color.A > 0 && MeshOf(figure) is { } mesh && view.Sees(mesh.Min - reach, mesh.Max + reach, figure.Transform.WorldMatrix))
            {
                figures.Add(figure);
                GatherLamps(figure, alpha: 1);
            }
        }
    }

    /// <summary>Each flares up when the night reaches it.</summary>
    private void LightLamps(Land land, in Matrix4x4 placement)
    {
        foreach (var own in land.Lamps)
        {
            var lamp = own.Placed(placement);
            var fraction = light.FractionAt(lamp.At);
            var flare = light.To.Lamps > light.From.Lamps ? 4 * fraction * (1 - fraction) : 0;
            if (flare > 0)
            {
                lamps.Add(lamp with { Power = lamp.Power * flare, Size = lamp.Size * (1 + flare) });
            }
        }
    }

    private void GatherLamps(Figure figure, float alpha)
    {
        if (figure.Shown?.Lamps is not [_, ..] glows)
        {
            return;
        }

        var pose = figure.Pose();
        foreach (var (bone, lamp) in glows)
        {
            lamps.Add(lamp.Placed(pose[bone]) with { Power = lamp.Power * figure.Color.A * alpha });
        }
    }

    private void AddGround(in Viewpoint view, float boardHeight)
    {
        var flat = surfaces.Flat;
        flat.AddPools(view.Lighting, lamps, boardHeight);
        foreach (var renderer in onGround)
        {
            flat.Add(renderer, view);
        }

        foreach (var figure in figures)
        {
            if (figure is { CastsShadow: true, Shown.Shadow: var radius })
            {
                flat.AddShadow(view.Lighting, GroundUnder(figure, boardHeight), SmallestShadow * MathF.Max(1, 2 * radius) * figure.Presence, figure.Color.A);
            }
        }

        foreach (var figure in figures)
        {
            if (figure.Base.Length > 0)
            {
                flat.AddBase(figure.Base, GroundUnder(figure, boardHeight), BaseRadius * figure.Presence, figure.Color.A);
            }
        }

        flat.Flush();
    }

    private void AddSolids(in Viewpoint view, DisplayList list)
    {
        foreach (var renderer in inAir)
        {
            if (renderer.Blend == Blend.Solid)
            {
                surfaces.Flat.Add(renderer, view);
            }
        }

        surfaces.Flat.Flush();
        // Ghosts come last, so that the others show through them.
        foreach (var isGhost in (ReadOnlySpan<bool>)[false, true])
        {
            foreach (var figure in figures)
            {
                if (figure.Color.A < 1 == isGhost && MeshOf(figure) is { } mesh)
                {
                    var pose = figure.Pose();
                    list.Add(LookOf(figure, mesh, alpha: 1), pose);
                }
            }
        }
    }

    /// <summary>For a figure that has just been posed.</summary>
    private FigureLook LookOf(Figure figure, ColoredMesh mesh, float alpha)
    {
        var line = figure.OutlineColor.A > 0 ? 0.032f : figure.Stance switch { Stance.Unit => 0.013f, Stance.Thing => 0.024f, Stance.CloseUp => 0.0095f, _ => 0.01f };
        return new FigureLook(
            mesh,
            figure.Color.WithAlpha(figure.Color.A * alpha),
            figure.Material.GetFloat(Material.Flash),
            figure.Material.GetFloat(Material.Grey),
            line * figure.Presence,
            figure.OutlineColor,
            light.Wave is null ? null : light.At(figure.Transform.Position));
    }
}
