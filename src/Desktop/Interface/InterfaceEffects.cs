using System.Numerics;
using Fennow.Desktop.Effects;
using Fennow.Engine.UI;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>The two shaders of the interface, for images and for letters, and what each reads from a corner.</summary>
internal sealed class InterfaceEffects(GraphicsDevice device) : IDisposable
{
    private const string Shared = "varying vec2 texel; varying vec4 color; varying vec4 shading;\n";

    private const string VertexCode = """
        attribute vec4 aPlace; attribute vec4 aColor; attribute vec4 aShading;
        void main() {
            texel = aPlace.zw; color = aColor; shading = aShading;
            gl_Position = vec4(aPlace.xy * 2.0 / ScreenSize - 1.0, 0.0, 1.0);
            MG_FIX
        }
        """;

    // The bias picks the sharper of two smaller copies; blending both would blur and cost twice as much.
    private const string ImageCode = """
        void main() {
            vec4 read = texture2D(Atlas, texel, -0.3 - shading.w);
            vec3 grey = vec3(dot(read.rgb, vec3(0.3, 0.59, 0.11)));
            vec3 shifted = grey * shading.x + (read.rgb - grey) * shading.y + (read.brg - read.gbr) * shading.z;
            gl_FragColor = vec4(clamp(shifted, 0.0, read.a), read.a) * color;
        }
        """;

    private const string LetterCode = """
        void main() {
            gl_FragColor = color * clamp((texture2D(Atlas, texel).r - 0.5) * shading.x + shading.y + 0.5, 0.0, 1.0);
        }
        """;

    private static readonly Vector3 luminance = new(0.3f, 0.59f, 0.11f);

    private readonly Effect images = Create(device, ImageCode);
    private readonly Effect letters = Create(device, LetterCode);

    /// <summary>
    /// For images: the weights of a colour's grey, of what it has beyond that, and of the same turned by a quarter. The
    /// fourth number says by how many levels to read a larger copy.
    /// </summary>
    public static Vector4 ImageShading(ColorShift shift)
    {
        var (sine, cosine) = MathF.SinCos(shift.Hue * MathF.Tau);
        return new Vector4(1, cosine * shift.Saturation, sine * shift.Saturation / MathF.Sqrt(3), 0) * shift.Brightness;
    }

    /// <param name="range">How many pixels of the image lie between the field's 0 and its 1.</param>
    /// <param name="growth">By how many pixels the letter is drawn thicker on each side.</param>
    public static Vector4 LetterShading(float range, float growth) => new(range, growth, 0, 0);

    /// <summary>What the images' shader does, for things that have only one colour.</summary>
    public static Engine.Color Shift(Engine.Color color, ColorShift shift)
    {
        if (shift == ColorShift.None)
        {
            return color;
        }

        var weights = ImageShading(shift);
        var read = new Vector3(color.R, color.G, color.B);
        var grey = new Vector3(Vector3.Dot(read, luminance));
        var shifted = (grey * weights.X) + ((read - grey) * weights.Y) + (Vector3.Cross(Vector3.One, read) * weights.Z);
        shifted = Vector3.Clamp(shifted, Vector3.Zero, Vector3.One);
        return new Engine.Color(shifted.X, shifted.Y, shifted.Z, color.A);
    }

    public void Apply(Texture2D texture, Vector2 screenSize)
    {
        var effect = texture.Format == GlyphAtlas.Format ? letters : images;
        effect.Parameters["ScreenSize"].SetValue(screenSize);
        effect.Parameters["Atlas"].SetValue(texture);
        effect.CurrentTechnique.Passes[0].Apply();
    }

    public void Dispose()
    {
        images.Dispose();
        letters.Dispose();
    }

    private static Effect Create(GraphicsDevice device, string pixelCode) => Mgfx.Create(
        device,
        Shared + VertexCode,
        Shared + pixelCode,
        [ShaderValue.Vector("ScreenSize", 2, ShaderStages.Vertex)],
        ["Atlas"],
        [new("aPlace", VertexElementUsage.Position), new("aColor", VertexElementUsage.Color), new("aShading", VertexElementUsage.TextureCoordinate)]);
}
