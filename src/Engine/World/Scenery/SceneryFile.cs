using System.Numerics;
using Fennow.Engine.Assets;

namespace Fennow.Engine.World;

/// <summary>
/// The look of a board of any size and of the land around it, as it is authored under <c>scenes/</c>: right-handed,
/// with the board's front left corner at the origin and its rows leading away towards -z.
/// </summary>
internal sealed record SceneryFile
{
    public const string Folder = "scenes/";

    /// <summary>The scene whose blocks stand in for those that it lacks.</summary>
    public string? From { get; init; }

    public BoardLook? Board { get; init; }

    public TerrainLook? Terrain { get; init; }

    public ScatterEntry[]? Scatter { get; init; }

    public PropEntry[]? Props { get; init; }

    public Lighting? Day { get; init; }

    public Lighting? Night { get; init; }

    /// <summary>With all that it takes over; null when one of them is missing or they go round in a circle.</summary>
    public static SceneryFile? Read(AssetStore assets, string id, HashSet<string>? heirs = null)
    {
        heirs ??= [];
        var file = heirs.Add(id) ? assets.Find<SceneryFile>(Folder + id) : null;
        return file?.From is not { } from ? file : Read(assets, from, heirs) is not { } basis ? null : file with
        {
            Board = file.Board ?? basis.Board,
            Terrain = file.Terrain ?? basis.Terrain,
            Scatter = file.Scatter ?? basis.Scatter,
            Props = file.Props ?? basis.Props,
            Day = file.Day ?? basis.Day,
            Night = file.Night ?? basis.Night,
        };
    }
}

/// <summary>The figures that a board is laid with.</summary>
internal sealed record BoardLook
{
    public string[] Tiles { get; init; } = [];

    /// <summary>The blocker for each letter of a map.</summary>
    public Dictionary<string, string> Marks { get; init; } = [];

    /// <summary>Lies under every blocker, dark enough to say by itself that the tile is closed.</summary>
    public string Footprint { get; init; } = "Footprint";

    /// <summary>Stands in each closed tile of the river: flat water would not look as if it hid whoever is behind it.</summary>
    public string Reeds { get; init; } = "Reeds";

    /// <summary>A taller blocker is shrunk to this height, so that it does not hide the tile behind it.</summary>
    public float TallestBlocker { get; init; } = 0.85f;

    /// <summary>The tiles on the river's column.</summary>
    public string[] Bridges { get; init; } = [];

    /// <summary>The brightness of every second tile.</summary>
    public float Odd { get; init; } = 0.85f;

    /// <summary>By how much the brightness of a tile differs by chance.</summary>
    public float Vary { get; init; } = 0.01f;

    public DecorEntry[] Decor { get; init; } = [];

    public string Rim { get; init; } = "Rim";

    public string Corner { get; init; } = "RimCorner";
}

/// <summary>What may grow near the edge of an empty tile.</summary>
internal sealed record DecorEntry(string[] Figures, float Chance = 0.3f);

/// <summary>The form and the colours of the land.</summary>
internal sealed record TerrainLook
{
    /// <summary>How far the ground lies below the board.</summary>
    public float Drop { get; init; } = 0.4f;

    public float Hill { get; init; } = 1.5f;

    /// <summary>The distances from the board between which the hills rise.</summary>
    public Vector2 Rise { get; init; } = new(1.5f, 9);

    /// <summary>How many bumps there are on one unit.</summary>
    public float Grain { get; init; } = 0.35f;

    /// <summary>Three, which noise mixes.</summary>
    public Color[] Colours { get; init; } = [Color.White, Color.White, Color.White];

    public Color Cliff { get; init; } = Color.White;

    /// <summary>In front of the board: first edge, second edge and depth.</summary>
    public Vector3 Cliffs { get; init; } = new(2.3f, 5.2f, 2.8f);

    /// <summary>Where it crosses the board, in x.</summary>
    public float? River { get; init; }

    public float RiverWidth { get; init; } = 1.5f;

    public Color Water { get; init; } = Color.FromHex("#3A8FB0");

    public float WaterLevel { get; init; } = -0.3f;

    /// <summary>Sinks the land into a lake: from which distance, to which, how deep.</summary>
    public Vector3? Shore { get; init; }

    /// <summary>Lines of x and z, from the middle of the board's back edge.</summary>
    public Vector2[][] Paths { get; init; } = [];

    public Color Path { get; init; } = Color.FromHex("#C9A070");
}

/// <summary>Figures strewn over the land.</summary>
internal sealed record ScatterEntry
{
    public string[] Figures { get; init; } = [];

    public int Count { get; init; }

    /// <summary>From the board.</summary>
    public float Near { get; init; } = 1;

    public float Far { get; init; } = 8;

    /// <summary>The room that each one keeps free.</summary>
    public float Gap { get; init; } = 0.6f;

    /// <summary>Smallest and largest.</summary>
    public Vector2 Scale { get; init; } = new(0.9f, 1.2f);

    public ScatterSide Side { get; init; }

    public int Seed { get; init; } = 1;
}

internal enum ScatterSide
{
    All,
    Back,
    Front,
    Sides,

    /// <summary>On its banks.</summary>
    River,
    Water,
}

/// <summary>A single figure on the land.</summary>
/// <param name="Anchor">The point of the board that it is measured from: "centre", "back", "left-front" and so on.</param>
/// <param name="At">From there, in x and z.</param>
/// <param name="Turn">In degrees.</param>
internal sealed record PropEntry(string Figure, string Anchor = "centre", Vector2 At = default, float Turn = 0, float Scale = 1, float Lift = 0);
