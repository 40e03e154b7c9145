using Fennow.Desktop.Effects;
using Fennow.Engine.World;
using Microsoft.Xna.Framework.Graphics;
using static Fennow.Desktop.Effects.ShaderStages;

namespace Fennow.Desktop.World;

/// <summary>The shaders of figures and land. The content builder's <c>SoftwareRasterizer</c> lights portraits by the same formula.</summary>
internal static class LitEffects
{
    /// <summary>Each bone is the first three columns of its matrix.</summary>
    public const int VectorsOfBones = 3 * Skeleton.MostBones;

    // The extra bytes are bone, light left by neighbours, glow and gloss.
    private const string Posing = """
        attribute vec3 position; attribute vec3 normal; attribute vec4 color; attribute vec4 extra;
        vec3 posed(vec4 v) {
          int bone = int(extra.x * 255.0 + 0.5) * 3;
          return vec3(dot(v, Bones(bone)), dot(v, Bones(bone + 1)), dot(v, Bones(bone + 2)));
        }

        """;

    // The brush strokes lie on the model at rest, so that they stay in place when it walks.
    private const string PaintedVertices = Posing + """
        varying vec3 facing; varying vec3 place; varying vec3 own; varying vec3 finish; varying vec2 stroke;
        void main() {
          place = posed(vec4(position, 1.0));
          facing = normalize(posed(vec4(normal, 0.0)));
          own = color.rgb * mix(Feet.rgb, vec3(1.0), smoothstep(0.0, Feet.w, position.y));
          own = mix(own, vec3(dot(own, vec3(0.3, 0.55, 0.15))), Grey) * Tint.rgb;
          finish = extra.yzw;
          stroke = position.xz * vec2(0.17, -0.17) + position.y * vec2(0.11, 0.07);
          gl_Position = vec4(place, 1.0) * ViewProjection; MG_FIX
        }
        """;

    // The rim light levels off before the very edge, where a white thread beside the outline would show every pixel.
    private const string Shade = """
        varying vec3 facing; varying vec3 place; varying vec3 own; varying vec3 finish; varying vec2 stroke;
        vec3 shade() {
          vec3 n = normalize(facing), toEye = normalize(Eye - place);
          vec2 paint = texture2D(Strokes, stroke).rg;
          vec3 base = own * (0.86 + 0.28 * paint.r) * mix(vec3(1.03, 1.0, 0.95), vec3(0.97, 1.0, 1.06), paint.g);
          float key = smoothstep(0.36, 0.92, dot(n, ToLight) * 0.5 + 0.5);
          float edge = 1.0 - max(dot(n, toEye), 0.0), soft = min(edge, 0.68);
          float rim = soft * soft * soft * smoothstep(-0.3, 0.7, n.y);
          float shine = max(dot(n, normalize(ToLight + toEye)), 0.0);
          shine *= shine; shine *= shine; shine *= shine; shine *= shine * shine * finish.z;
          vec3 lit = base * (mix(Bounce, Sky, n.y * 0.5 + 0.5) * finish.x + Key * key * mix(finish.x, 1.0, 0.5)) + Rim * rim * finish.x + Key * shine * 0.4;
          lit = lit / (1.0 + 0.18 * max(max(lit.r, lit.g), lit.b)) * 1.1;
          float heart = (1.0 - edge) * (1.0 - edge);
          return mix(lit, own * Glow + heart * heart * finish.z * finish.y * 0.6, finish.y);
        }

        """;

    private const string FigurePixels = Shade + "void main() { gl_FragColor = vec4(mix(shade(), vec3(1.0), Flash), 1.0) * Tint.a; }";

    // Land has one placement and no bones. A tint keeps how bright a colour is, measured against that of a tile.
    private const string LandVertices = """
        attribute vec3 position; attribute vec3 normal; attribute vec4 color; attribute vec4 extra;
        varying vec3 facing; varying vec3 place; varying vec3 own; varying vec3 finish; varying vec2 stroke; varying vec2 ground;
        void main() {
          place = (vec4(position, 1.0) * Placement).xyz;
          facing = (vec4(normal, 0.0) * Placement).xyz;
          own = mix(color.rgb, GroundTint.rgb * dot(color.rgb, vec3(0.3, 0.55, 0.15)) / 0.66, GroundTint.a * color.a * (1.0 - extra.z));
          finish = extra.yzw;
          stroke = position.xz * vec2(0.17, -0.17) + position.y * vec2(0.11, 0.07);
          ground = position.xz - vec2(0.0, Slant * max(position.y, 0.0));
          gl_Position = vec4(place, 1.0) * ViewProjection; MG_FIX
        }
        """;

    // One step down right behind the rim sets the board off; from there the land loses light, colour and contrast.
    private const string LandPixels = Shade + """
        varying vec2 ground;
        void main() {
          vec3 lit = mix(shade(), Mist, smoothstep(0.0, 1.0, (place.y - Ranges.z) / (Ranges.w - Ranges.z)));
          float away = length(max(max(-ground, ground - BoardSize.xy), 0.0));
          float sunk = (0.5 * smoothstep(0.27, 0.36, away) + 0.5 * smoothstep(0.0, 6.0, away)) * Surround.a * (1.0 - 0.8 * finish.y);
          lit = mix(lit, Surround.rgb * (0.55 + dot(lit, vec3(0.3, 0.55, 0.15))), sunk);
          gl_FragColor = vec4(mix(lit, Haze, smoothstep(Ranges.x, Ranges.y, place.z)), 1.0);
        }
        """;

    // It grows across the line of sight, so that the line is as wide at an edge as around a ball.
    private const string OutlineVertices = Posing + """
        varying vec3 own;
        void main() {
          own = mix(color.rgb * 0.12 + vec3(0.07, 0.03, 0.11), Line.rgb, Line.a);
          vec3 place = posed(vec4(position, 1.0)), n = normalize(posed(vec4(normal, 0.0))), away = normalize(place - Eye);
          vec3 across = n - away * dot(n, away);
          gl_Position = vec4(place + across * (Width / max(length(across), 0.6)) + away * Setback, 1.0) * ViewProjection; MG_FIX
        }
        """;

    private static readonly ShaderValue[] posingValues = [ShaderValue.Matrix("ViewProjection", Vertex), ShaderValue.Vectors("Bones", VectorsOfBones, Vertex)];

    private static readonly ShaderValue[] shadeValues =
    [
        ShaderValue.Number("Glow", Pixel),
        .. new[] { "Eye", "ToLight", "Key", "Sky", "Bounce", "Rim" }.Select(static name => ShaderValue.Vector(name, 3, Pixel)),
    ];

    private static readonly ShaderInput[] inputs =
    [
        new("position", VertexElementUsage.Position),
        new("normal", VertexElementUsage.Normal),
        new("color", VertexElementUsage.Color),
        new("extra", VertexElementUsage.Color, 1),
    ];

    /// <summary>Of a <see cref="ColoredVertex"/>.</summary>
    public static VertexDeclaration Layout { get; } = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Vector3, VertexElementUsage.Normal, 0),
        new VertexElement(24, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(28, VertexElementFormat.Color, VertexElementUsage.Color, 1));

    public static Effect Painted(GraphicsDevice device) => Mgfx.Create(
        device,
        PaintedVertices,
        FigurePixels,
        [
            .. posingValues,
            ShaderValue.Vector("Feet", 4, Vertex),
            ShaderValue.Number("Grey", Vertex),
            ShaderValue.Vector("Tint", 4, Both),
            ShaderValue.Number("Flash", Pixel),
            .. shadeValues,
        ],
        ["Strokes"],
        inputs);

    public static Effect Land(GraphicsDevice device) => Mgfx.Create(
        device,
        LandVertices,
        LandPixels,
        [
            ShaderValue.Matrix("ViewProjection", Vertex),
            ShaderValue.Matrix("Placement", Vertex),
            ShaderValue.Number("Slant", Vertex),
            ShaderValue.Vector("GroundTint", 4, Vertex),
            ShaderValue.Vector("Surround", 4, Pixel),
            ShaderValue.Vector("Ranges", 4, Pixel),
            ShaderValue.Vector("BoardSize", 2, Pixel),
            ShaderValue.Vector("Haze", 3, Pixel),
            ShaderValue.Vector("Mist", 3, Pixel),
            .. shadeValues,
        ],
        ["Strokes"],
        inputs);

    /// <summary>A mesh grown by a width, in ink with a trace of its own colours, or in the colour of a line. The further it is set back, the more only the silhouette shows.</summary>
    public static Effect Outline(GraphicsDevice device) => Mgfx.Create(
        device,
        OutlineVertices,
        "varying vec3 own; void main() { gl_FragColor = vec4(own, 1.0); }",
        [.. posingValues, ShaderValue.Number("Width", Vertex), ShaderValue.Number("Setback", Vertex), ShaderValue.Vector("Line", 4, Vertex), ShaderValue.Vector("Eye", 3, Vertex)],
        [],
        inputs);
}
