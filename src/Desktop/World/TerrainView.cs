using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>The land as one frame shows it: an image, or a fade from one to another.</summary>
/// <param name="Shot">What the frame shows; the images may stand in for it.</param>
internal readonly record struct TerrainView(TerrainShot Shot, LightFade Light, TerrainImage? Under, TerrainShot? UnderShot, TerrainImage? Over, TerrainShot? OverShot)
{
    public static bool IsFading(in LightFade light) => light.Fraction < 1 && light.From != light.To;

    /// <summary>Fills the current target with it.</summary>
    public void Show()
    {
        Under?.Show(Shot, alpha: 1);
        if (IsFading(Light) && Light.Wave is not null)
        {
            Over?.ShowWave(Shot, Light);
        }
        else
        {
            Over?.Show(Shot, IsFading(Light) ? Light.Fraction : 1);
        }
    }
}
