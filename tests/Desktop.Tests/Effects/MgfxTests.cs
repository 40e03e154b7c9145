/*
 * Builds an effect from shader text with Mgfx.Create, draws one square with it into an 8 by 8
 * target and reads the pixels back. Each kind of parameter takes part in the result, so one that
 * does not arrive moves or recolours the square.
 */
using Fennow.Desktop.Effects;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Tests.Effects;

[Collection(GraphicsFixture.Name)]
public class MgfxTests(GraphicsFixture graphics)
{
    [Fact]
    public void Shader_text_draws_with_matrix_array_number_and_texture() => graphics.Run(device =>
    {
        using var target = new RenderTarget2D(device, 8, 8);
        using var white = new Texture2D(device, 1, 1);
        white.SetData([Color.White]);
        // The shaders read element 1 of both arrays, while element 0 is set to zero below; a wrong
        // index would leave the square unmoved or invisible.
        using var effect = Mgfx.Create(device,
            "attribute vec4 position; attribute vec2 place; varying vec2 uv; void main(){ uv=place; gl_Position=(position+Shift(1))*View; MG_FIX }",
            "varying vec2 uv; void main(){ gl_FragColor=texture2D(Image,uv)*Tint(1)*Light; }",
            [ShaderValue.Matrix("View", ShaderStages.Vertex), ShaderValue.Vectors("Shift", 2, ShaderStages.Vertex),
                ShaderValue.Vectors("Tint", 2, ShaderStages.Pixel), ShaderValue.Number("Light", ShaderStages.Pixel)],
            ["Image"],
            [new("position", VertexElementUsage.Position), new("place", VertexElementUsage.TextureCoordinate)]);
        // Makes one unit one pixel, with y growing downwards from the top.
        effect.Parameters["View"].SetValue(Matrix.CreateOrthographicOffCenter(0, 8, 8, 0, 0, 1));
        // Moves the square from columns 0 to 3 to columns 4 to 7. The w stays 0, so that the
        // position keeps its own w.
        effect.Parameters["Shift"].SetValue(new[] { Vector4.Zero, new Vector4(4, 0, 0, 0) });
        effect.Parameters["Tint"].SetValue(new[] { Vector4.Zero, new Vector4(1, 0, 1, 1) });
        effect.Parameters["Light"].SetValue(1f);
        effect.Parameters["Image"].SetValue(white);

        device.SetRenderTarget(target);
        device.Clear(Color.Transparent);
        device.RasterizerState = RasterizerState.CullNone;
        effect.CurrentTechnique.Passes[0].Apply();
        VertexPositionTexture[] square = [new(new(0, 0, 0), new(0, 0)), new(new(4, 0, 0), new(1, 0)), new(new(0, 4, 0), new(0, 1)), new(new(4, 4, 0), new(1, 1))];
        device.DrawUserPrimitives(PrimitiveType.TriangleStrip, square, 0, 2);
        device.SetRenderTarget(null);

        var pixels = new Color[64];
        target.GetData(pixels);
        // Index 6 is row 0, column 6; white times the tint (1, 0, 1, 1) is magenta.
        Assert.Equal(Color.Magenta, pixels[6]); // the square's place is the upper right quarter
        Assert.Equal(Color.Transparent, pixels[1]);
        // Row 7, column 6: it would be coloured if the picture were upside down.
        Assert.Equal(Color.Transparent, pixels[62]);
    });
}
