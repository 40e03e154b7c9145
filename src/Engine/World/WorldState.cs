using System.Numerics;
using Fennow.Engine.UI;

namespace Fennow.Engine.World;

/// <summary>The world of one running game: what stands in it, who looks at it and what a ray meets there.</summary>
public sealed class WorldState
{
    internal WorldState(Platform platform)
    {
        Figures = new FigureLibrary(platform.Assets, platform.Log);
        platform.Interface.Pointer.FindInWorld = FindUnderPointer;
    }

    public static Vector3 Gravity => new(0, -9.81f, 0);

    public FigureLibrary Figures { get; }

    /// <summary>Images painted in code, by the names that materials give.</summary>
    public Dictionary<string, Texture> Textures { get; } = new(SoftTextures.All);

    /// <summary>Values for all materials. Scenery follows <see cref="Scenery.DayNight"/>.</summary>
    public NamedValues Globals { get; } = new();

    /// <summary>Takes the place of the light that comes from the sky.</summary>
    public Color? Ambient { get; set; }

    /// <summary>Takes the place of the colour in which far things fade.</summary>
    public Color? Fog { get; set; }

    /// <summary>The cameras that are switched on, from the lowest depth to the highest.</summary>
    public IReadOnlyList<Camera> Cameras => CameraList;

    /// <summary>The hindmost camera that shows the world on the screen.</summary>
    public Camera? MainCamera => CameraList.Find(static camera => camera is { IsOnScreen: true, IsBlind: false });

    /// <summary>What the screen is cleared with, when a camera says so.</summary>
    public Color? Backdrop => CameraList.Find(static camera => camera is { IsOnScreen: true, IsBlind: true })?.Background;

    /// <summary>The renderers that are switched on, in the order in which they were.</summary>
    public IReadOnlyList<Renderer> Renderers => RendererList;

    internal List<Camera> CameraList { get; } = [];

    internal List<Renderer> RendererList { get; } = [];

    internal List<VirtualCamera> VirtualCameras { get; } = [];

    internal List<Scenery> Sceneries { get; } = [];

    internal List<Light> Lights { get; } = [];

    internal List<Collider> Colliders { get; } = [];

    /// <summary>The nearest shape on the ray; with a camera, only of the layers that it draws.</summary>
    public RayHit? Raycast(Ray ray, Camera? seenBy = null)
    {
        RayHit? nearest = null;
        foreach (var collider in Colliders)
        {
            if (seenBy?.Draws(collider.Object.Layer) != false && collider.Cast(ray) is { } hit && !(nearest?.Distance <= hit.Distance))
            {
                nearest = hit;
            }
        }

        return nearest;
    }

    /// <summary>The scenery that a camera sees.</summary>
    public Scenery? SceneryOf(Camera camera)
    {
        foreach (var scenery in Sceneries)
        {
            if (camera.Draws(scenery.Object.Layer))
            {
                return scenery;
            }
        }

        return null;
    }

    /// <summary>The light of the scenery that a camera sees, or the studio's, with what lights and settings change in it.</summary>
    public Lighting LightingOf(Camera camera) => LightFadeOf(camera).Now;

    /// <summary>Where that light comes from and where it is going.</summary>
    public LightFade LightFadeOf(Camera camera)
    {
        // What is drawn over the main camera's frame stands in the same light.
        if ((SceneryOf(camera) ?? (camera.IsOnScreen && MainCamera is { } main ? SceneryOf(main) : null)) is not { Fade: var fade })
        {
            return LightFade.None(Light.Shine(Lights, camera, Lighting.Studio));
        }

        return fade with { From = Overridden(fade.From), To = Overridden(fade.To) };

        Lighting Overridden(in Lighting own) => Light.Shine(Lights, camera, own with { Sky = Ambient ?? own.Sky, Haze = Fog ?? own.Haze });
    }

    private WorldHit? FindUnderPointer(Vector2 position)
    {
        for (var i = CameraList.Count - 1; i >= 0; i--)
        {
            var camera = CameraList[i];
            if (camera is { IsOnScreen: true, TakesPointer: true } && Raycast(camera.ScreenToRay(position), camera) is { } hit)
            {
                return new WorldHit(hit.Collider.Object, hit.Point);
            }
        }

        return null;
    }
}
