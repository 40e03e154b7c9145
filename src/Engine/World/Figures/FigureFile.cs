using System.Globalization;
using System.Numerics;

namespace Fennow.Engine.World;

/// <summary>
/// A figure as it is authored under <c>figures/</c>: right-handed, standing on y = 0 and looking to +z, with its left
/// side at +x. All places are those in the figure at rest.
/// </summary>
internal sealed record FigureFile
{
    public const string RootBone = "root";

    public string Id { get; init; } = "";

    /// <summary>The figure of which it takes over everything that it does not say itself.</summary>
    public string? From { get; init; }

    /// <summary>Names of the parts and glows that it does not take over. What lies on them goes with them.</summary>
    public string[] Drop { get; init; } = [];

    public string? Accent { get; init; }

    /// <summary>0 takes it over.</summary>
    public float Scale { get; init; }

    /// <summary>The radius of its round shadow.</summary>
    public float Shadow { get; init; }

    /// <summary>Its file of movements.</summary>
    public string? Rig { get; init; }

    /// <summary>Which movement of that file plays for a name, where it is not the one of that name.</summary>
    public Dictionary<string, string> Clips { get; init; } = [];

    public Dictionary<string, string> Colours { get; init; } = [];

    public Dictionary<string, BoneEntry> Bones { get; init; } = [];

    public Dictionary<string, PointEntry> Points { get; init; } = [];

    public FigurePart[] Parts { get; init; } = [];

    public GlowEntry[] Glows { get; init; } = [];

    public FigureFile Over(FigureFile basis) => this with
    {
        Accent = Accent ?? basis.Accent,
        Scale = Scale == 0 ? basis.Scale : Scale,
        Shadow = Shadow == 0 ? basis.Shadow : Shadow,
        Rig = Rig ?? basis.Rig,
        Clips = Join(Clips, basis.Clips),
        Colours = Join(Colours, basis.Colours),
        Bones = Join(Bones, basis.Bones),
        Points = Join(Points, basis.Points),
        Parts = [.. basis.Parts.Where(part => !Drop.Contains(part.Name) && !Drop.Contains(part.On)), .. Parts],
        Glows = [.. basis.Glows.Where(glow => !Drop.Contains(glow.Name)), .. Glows],
    };

    /// <summary>Reads "#rrggbb" or a name of its colours, with "*1.2" behind it for a lighter one; null for anything else.</summary>
    public Color? FindColor(string text) => FindColor(text, Colours.Count);

    private static Dictionary<string, T> Join<T>(Dictionary<string, T> own, Dictionary<string, T> taken) =>
        own.UnionBy(taken, static entry => entry.Key).ToDictionary();

    /// <param name="namesLeft">Ends names that stand for each other.</param>
    private Color? FindColor(string text, int namesLeft)
    {
        if (text.Split('*') is [var plain, var factor])
        {
            return float.TryParse(factor, CultureInfo.InvariantCulture, out var brightness) ? FindColor(plain, namesLeft)?.Brighter(brightness) : null;
        }

        if (namesLeft > 0 && Colours.TryGetValue(text, out var named))
        {
            return FindColor(named, namesLeft - 1);
        }

        return Color.TryFromHex(text, out var color) ? color : null;
    }
}

/// <summary>A bone, and the point that it turns about.</summary>
/// <param name="WornWhile">The animator's parameter without which nothing is seen of what hangs on it.</param>
internal sealed record BoneEntry(Vector3 At = default, string Parent = FigureFile.RootBone, string? WornWhile = null);

/// <summary>A place to attach effects and bars to.</summary>
internal sealed record PointEntry(Vector3 At = default, string Bone = FigureFile.RootBone);

/// <summary>A <see cref="Lamp"/> that moves with a bone.</summary>
internal sealed record GlowEntry(
    Vector3 At = default, string Bone = FigureFile.RootBone, float Size = 0.5f, string Colour = "#fff", float Power = 1, float Pool = 0, float Flame = 0, string? Name = null);
