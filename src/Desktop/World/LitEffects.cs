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

    private const string PaintedPixels = """
        varying vec3 facing; varying vec3 place; varying vec3 own; varying vec3 finish; varying vec2 stroke;
        void main() {
          vec3 n = normalize(facing), toEye = normalize(Eye - place);
          vec2 paint = texture2D(Strokes, stroke).rg;
          vec3 base = own * (0.86 + 0.28 * paint.r) * mix(vec3(1.03, 1.0, 0.95), vec3(0.97, 1.0, 1.06), paint.g);
          float key = smoothstep(0.36, 0.92, dot(n, ToLight) * 0.5 + 0.5);
          float edge = 1.0 - max(dot(n, toEye), 0.0);
          float rim = edge * edge * edge * smoothstep(-0.3, 0.7, n.y);
          float shine = max(dot(n, normalize(ToLight + toEye)), 0.0);
          shine *= shine; shine *= shine; shine *= shine; shine *= shine * shine * finish.z;
          vec3 lit = base * (mix(Bounce, Sky, n.y * 0.5 + 0.5) * finish.x + Key * key * mix(finish.x, 1.0, 0.5)) + Rim * rim * finish.x + Key * shine * 0.4;
          lit = lit / (1.0 + 0.18 * max(max(lit.r, lit.g), lit.b)) * 1.1;
          lit = mix(lit, own * Glow, finish.y);
          lit = mix(lit, Mist, smoothstep(0.0, 1.0, (place.y - Ranges.z) / (Ranges.w - Ranges.z)));
          lit = mix(lit, Haze, smoothstep(Ranges.x, Ranges.y, place.z));
          gl_FragColor = vec4(mix(lit, vec3(1.0), Flash), 1.0) * Tint.a;
        }
        """;

    private const string OutlineVertices = Posing + """
        varying vec3 own;
        void main() {
          own = color.rgb * vec3(0.2, 0.14, 0.26);
          gl_Position = vec4(posed(vec4(position, 1.0)) + normalize(posed(vec4(normal, 0.0))) * Width, 1.0) * ViewProjection; MG_FIX
        }
        """;

    private static readonly ShaderValue[] PosingValues = [ShaderValue.Matrix("ViewProjection", Vertex), ShaderValue.Vectors("Bones", VectorsOfBones, Vertex)];

    private static readonly ShaderInput[] Inputs =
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
        PaintedPixels,
        [
            .. PosingValues,
            ShaderValue.Vector("Feet", 4, Vertex),
            ShaderValue.Number("Grey", Vertex),
            ShaderValue.Vector("Tint", 4, Both),
            ShaderValue.Vector("Ranges", 4, Pixel),
            ShaderValue.Number("Glow", Pixel),
            ShaderValue.Number("Flash", Pixel),
            .. new[] { "Eye", "ToLight", "Key", "Sky", "Bounce", "Rim", "Haze", "Mist" }.Select(static name => ShaderValue.Vector(name, 3, Pixel)),
        ],
        ["Strokes"],
        Inputs);

    /// <summary>A mesh grown by a width, in a dark shade of its own colours.</summary>
    public static Effect Outline(GraphicsDevice device) => Mgfx.Create(
        device,
        OutlineVertices,
        "varying vec3 own; void main() { gl_FragColor = vec4(own, 1.0); }",
        [.. PosingValues, ShaderValue.Number("Width", Vertex)],
        [],
        Inputs);
}
