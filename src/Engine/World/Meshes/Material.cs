namespace Fennow.Engine.World;

/// <summary>How a surface looks. Several renderers may share one.</summary>
public sealed class Material : NamedValues
{
    /// <summary>The number from 0 to 1 by which a figure lights up in white.</summary>
    public const string Flash = "Flash";

    /// <summary>The number from 0 to 1 by which a figure loses its colours.</summary>
    public const string Grey = "Grey";

    public string Name { get; set; } = "";

    /// <summary>Multiplies what is drawn.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The name of one of <see cref="WorldState.Textures"/>, of a camera's view or of a sprite; plain white when empty.</summary>
    public string Texture { get; set; } = "";

    public Blend Blend { get; set; }

    public bool UsesVertexColors { get; set; }
}

/// <summary>How a surface joins what lies behind it.</summary>
public enum Blend
{
    /// <summary>Covers it by its alpha.</summary>
    Alpha,

    /// <summary>Adds its light to it.</summary>
    Additive,

    /// <summary>Adds its light and dims what lies behind, so that fire stays red on a sunlit meadow.</summary>
    Glow,

    /// <summary>Hides it, whatever the order of drawing, and is lit by its normals.</summary>
    Solid,

    /// <summary>Turns it into its negative: wholly in white, less the darker its own colour is.</summary>
    Invert,
}
