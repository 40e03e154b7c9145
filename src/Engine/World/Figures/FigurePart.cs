using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>One of the simple shapes that a figure is made of.</summary>
internal sealed record FigurePart
{
    /// <summary>The group by which a skin drops it.</summary>
    public string? Name { get; init; }

    public string Bone { get; init; } = FigureFile.RootBone;

    public PartShape Shape { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    /// <summary>The middle of a ball, a box or a ring; the foot of the others.</summary>
    public Vector3 At { get; init; }

    /// <summary>Where its y axis ends; the length replaces its height.</summary>
    public Vector3? To { get; init; }

    /// <summary>Degrees, where it has no end point.</summary>
    public Vector3 Turn { get; init; }

    /// <summary>Degrees about its own axis, where it has an end point.</summary>
    public float Roll { get; init; }

    public string Colour { get; init; } = "#fff";

    /// <summary>The colour at its top.</summary>
    public string? Fade { get; init; }

    /// <summary>The width of its top as a fraction of its bottom; of a ring, the thickness of the tube.</summary>
    public float Taper { get; init; } = 1;

    /// <summary>Degrees by which its y axis bends towards its +z.</summary>
    public float Bend { get; init; }

    /// <summary>The rounded edge as a fraction of the smallest side.</summary>
    public float Bevel { get; init; } = 0.2f;

    /// <summary>Facets around; 0 chooses by size.</summary>
    public int Sides { get; init; }

    /// <summary>Facets along; 0 chooses by size.</summary>
    public int Rows { get; init; }

    /// <summary>Of a plate or a lathe.</summary>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>Edges sharper than so many degrees stay hard.</summary>
    public float Crease { get; init; } = 62;

    public float Glow { get; init; }

    public float Gloss { get; init; }

    /// <summary>How much its neighbours darken it.</summary>
    public float Shade { get; init; } = 1;

    /// <summary>Whether a second copy stands at -x.</summary>
    public bool Mirror { get; init; }

    /// <summary>The bone of that copy: left and right change places.</summary>
    public string MirroredBone => Bone.EndsWith('L') ? Bone[..^1] + "R" : Bone.EndsWith('R') ? Bone[..^1] + "L" : Bone;
}

internal enum PartShape
{
    Ball,
    Box,
    Ring,
    Capsule,
    Cone,
    Leaf,
    Lathe,
    Plate,
}
