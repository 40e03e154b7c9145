using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.DayNight;

/// <summary>How the light goes through a day and through a night, on every map.</summary>
public sealed record DayNightConfig(DayLightSettings DaySettings, NightLightSettings NightSettings);

/// <summary>The way of the sun or the moon from its first step (0) to its last (1). The colours multiply those of the map.</summary>
public abstract class LightSettings
{
    /// <summary>The radius of its arc, where the map's own light is about 1 away.</summary>
    public float Distance { get; init; }

    /// <summary>Its alpha is the strength of the shadows.</summary>
    public required Gradient LightGradient { get; init; }

    public required Gradient AmbiantGradient { get; init; }

    public Gradient FogGradient { get; init; } = Gradient.Of(Color.White);

    public HourLight At(float progress) => new()
    {
        // At the top of the arc it is the map's own light.
        Offset = GetPosition(progress) - GetPosition(0.5f),
        Key = LightGradient.Evaluate(progress),
        Ambient = AmbiantGradient.Evaluate(progress),
        Fog = FogGradient.Evaluate(progress),
    };

    /// <summary>The arc runs across the screen: along the view it would light the figures from behind.</summary>
    protected virtual Vector3 GetPosition(float progress) => new Vector3(-MathF.Cos(progress * MathF.PI), MathF.Sin(progress * MathF.PI) / 4, 0) * Distance;
}

/// <summary>The sun goes from the left to the right.</summary>
public sealed class DayLightSettings : LightSettings;

/// <summary>The moon rises where the sun has set.</summary>
public sealed class NightLightSettings : LightSettings
{
    protected override Vector3 GetPosition(float progress) => base.GetPosition(1 - progress);
}
