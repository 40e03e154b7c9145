using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>One of the simple shapes that a figure is made of.</summary>
internal sealed record FigurePart
{
    /// <summary>The group by which a skin drops it, and by which other parts are laid on it.</summary>
    public string? Name { get; init; }

    public string Bone { get; init; } = FigureFile.RootBone;

    /// <summary>The group that it lies on, as seen from the front: its z is then the height above that, and it has no outline.</summary>
    public string? On { get; init; }

    /// <summary>Whether it is a trimming, which only the fine mesh has.</summary>
    public bool Fine { get; init; }

    public PartShape Shape { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    /// <summary>The middle of a ball, a box or a ring; the foot of the others.</summary>
    public Vector3 At { get; init; }

    /// <summary>Where its y axis ends; the length replaces its height.</summary>
    public Vector3? To { get; init; }

    /// <summary>Degrees, where it has no end point.</summary>
    public Vector3 Turn { get; init; }

    /// <summary>Degrees about its own axis, where it has an end point or a path.</summary>
    public float Roll { get; init; }

    public string Colour { get; init; } = "#fff";

    /// <summary>The colour at its top, or at the end of its path.</summary>
    public string? Fade { get; init; }

    /// <summary>The width of its top as a fraction of its bottom; of a ring, the thickness of the tube.</summary>
    public float Taper { get; init; } = 1;

    /// <summary>Degrees by which its y axis bends towards its +z.</summary>
    public float Bend { get; init; }

    /// <summary>The rounded edge as a fraction of the smallest side.</summary>
    public float Bevel { get; init; } = 0.2f;

    /// <summary>Facets around in the coarse mesh; 0 chooses by size.</summary>
    public int Sides { get; init; }

    /// <summary>Facets along in the coarse mesh; 0 chooses by size.</summary>
    public int Rows { get; init; }

    /// <summary>So many pleats run down a ball or a lathe in the fine mesh.</summary>
    public int Folds { get; init; }

    /// <summary>Of a tube: x, y, z and the width there. The z of its size flattens it.</summary>
    public Vector4[] Path { get; init; } = [];

    /// <summary>Of a plate or a lathe, and of a patch that is no disc.</summary>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>Edges and corners sharper than so many degrees stay hard. Up to 45 it is cut stone, which is never rounded.</summary>
    public float Crease { get; init; } = 62;

    public float Glow { get; init; }

    /// <summary>What glows as well gets a white heart from it.</summary>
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
    Tube,
    Patch,
}
