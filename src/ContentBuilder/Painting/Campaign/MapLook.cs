using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.ContentBuilder.Painting.Campaign;

/// <summary>A file of art/campaign: what a chapter's map shows. Places are pixels of the map, from its upper left corner.</summary>
internal sealed record MapLook
{
    public required SkyLook Sky { get; init; }

    /// <summary>From the farthest to the nearest.</summary>
    public required Ridge[] Ridges { get; init; }

    /// <summary>From the horizon to the lower edge.</summary>
    public required Color[] Ground { get; init; }

    /// <summary>Of the ground's swells and blades: in the sun.</summary>
    public required Color Light { get; init; }

    /// <summary>Of the ground's hollows and of all shadows.</summary>
    public required Color Shade { get; init; }

    /// <summary>What is far away fades into it.</summary>
    public required Color Haze { get; init; }

    public required Color Road { get; init; }

    /// <summary>Of the road's edge and of banks.</summary>
    public required Color Earth { get; init; }

    /// <summary>From the horizon to the lower edge.</summary>
    public required Color[] Water { get; init; }

    /// <summary>Rivers and lakes: the points that each runs through, with half its width there. Where the road crosses one it gets a bridge.</summary>
    public required Vector3[][] Waters { get; init; }

    /// <summary>Leaves, fireflies or snowflakes in the air.</summary>
    public required Color Motes { get; init; }

    public required Lighting Lighting { get; init; }

    public required Landmark[] Landmarks { get; init; }

    /// <summary>Each keeps away from the road, the stages and all that stands already.</summary>
    public required Scatter[] Scatter { get; init; }
}

/// <summary>The sky behind a map.</summary>
/// <param name="Air">From the top to the horizon.</param>
/// <param name="Disc">The middle and radius of sun or moon.</param>
/// <param name="Cloud">Their tops and their undersides.</param>
/// <param name="Aurora">The colour of its curtains, where there is one.</param>
internal sealed record SkyLook(Color[] Air, Vector3 Disc, Color Glow, int Stars, Color[] Cloud, Color? Aurora = null);

/// <summary>A range of hills at the horizon, or of peaks.</summary>
/// <param name="Width">Of one hill.</param>
/// <param name="Lit">The sunny side of its peaks. Without it they are round hills with a wood on top.</param>
internal sealed record Ridge(float Height, float Width, Color Colour, Color? Lit = null);

/// <summary>A figure at a place of its own.</summary>
/// <param name="Turn">In degrees.</param>
internal sealed record Landmark(string Figure, Vector2 At, float Scale = 1, int Turn = 0);

/// <summary>Figures strewn over the map.</summary>
/// <param name="Tries">Those that find no room are left out.</param>
/// <param name="Gap">The room that each keeps free, in tiles.</param>
/// <param name="Scale">Smallest and largest.</param>
/// <param name="Clumps">From 0 to 1: how much of the land stays open between its groves.</param>
internal sealed record Scatter(string[] Figures, int Tries, float Gap, Vector2 Scale, float Clumps = 0, bool Floats = false);
