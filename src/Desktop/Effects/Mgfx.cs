/*
 * Writes the binary effect file that MonoGame loads, from shader text and lists of values,
 * textures and vertex inputs. Build lays down the constant buffers, the vertex and pixel shader,
 * the parameters and one technique, in the order the loader reads them; Frame then puts the header
 * and closing signature around that body. The sections refer to each other by index, so the order
 * of values and textures must be the same wherever they are written. Registers decides where the
 * values of one shader stage lie and supplies both the GLSL declaration and the matching buffer
 * entry.
 */
using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Effects;

/// <summary>
/// Turns GLSL 1.20 text into an effect while the game runs: MonoGame's own compiler needs Windows.
/// Write <c>vector * Matrix</c>, as everywhere in MonoGame, and end the vertex shader with <c>MG_FIX</c>.
/// </summary>
public static class Mgfx
{
    /// <summary>
    /// MonoGame checks version and profile when it loads the effect, and the layout written by
    /// Build has to suit this version.
    /// </summary>
    private const byte FormatVersion = 10;
    private const byte OpenGlProfile = 0;

    // MonoGame draws to a target upside down and measures depth from 0 to 1: this brings both to OpenGL's way.
    private const string PositionFix =
        "uniform vec4 posFixup;\n" +
        "#define MG_FIX gl_Position.y*=posFixup.y; gl_Position.xy+=posFixup.zw*gl_Position.ww; gl_Position.z=gl_Position.z*2.0-gl_Position.w;\n";

    public static Effect Create(GraphicsDevice device, string vertexCode, string pixelCode, ShaderValue[] values,
        string[] textures, ShaderInput[] inputs) => new(device, Build(vertexCode, pixelCode, values, textures, inputs));

    /// <summary>The effect's file, as MonoGame reads it.</summary>
    public static byte[] Build(string vertexCode, string pixelCode, ShaderValue[] values, string[] textures, ShaderInput[] inputs)
    {
        var vertexRegisters = new Registers("vs_u", ShaderStages.Vertex, values);
        var pixelRegisters = new Registers("ps_u", ShaderStages.Pixel, values);
        // A stage without values gets no buffer. The position in this array is the index by which
        // a shader names its buffer.
        Registers[] buffers = [.. new[] { vertexRegisters, pixelRegisters }.Where(registers => registers.Size > 0)];

        var body = new MemoryStream();
        var writer = new BinaryWriter(body);
        writer.Write(buffers.Length);
        foreach (var buffer in buffers)
        {
            buffer.Write(writer);
        }

        // The number of shaders. The vertex shader comes first, and WriteTechnique relies on that.
        writer.Write(2);
        writer.Write(true);
        // The declarations and MG_FIX must stand before the code that uses them.
        WriteCode(writer, vertexRegisters.Declaration + PositionFix + vertexCode);
        writer.Write((byte)0);
        WriteBufferOf(writer, buffers, vertexRegisters);
        writer.Write((byte)inputs.Length);
        foreach (var input in inputs)
        {
            writer.Write(input.Name);
            writer.Write((byte)input.Usage);
            writer.Write((byte)input.Index);
            writer.Write((short)0);
        }

        writer.Write(false);
        WriteCode(writer, pixelRegisters.Declaration + string.Concat(textures.Select(name => $"uniform sampler2D {name};\n")) + pixelCode);
        writer.Write((byte)textures.Length);
        for (var slot = 0; slot < textures.Length; slot++)
        {
            writer.Write((byte)0); // a two-dimensional texture
            writer.Write((byte)slot);
            writer.Write((byte)slot);
            writer.Write(false); // the sampler state comes from the device
            writer.Write(textures[slot]);
            // Textures follow the values in the list of parameters: with three values, the texture
            // in slot 1 is parameter 4.
            writer.Write((byte)(values.Length + slot));
        }
        WriteBufferOf(writer, buffers, pixelRegisters);
        writer.Write((byte)0);

        // Values first, then textures: the buffers and samplers above already point to these
        // positions.
        writer.Write(values.Length + textures.Length);
        foreach (var value in values)
        {
            WriteValue(writer, value);
        }

        foreach (var name in textures)
        {
            WriteHead(writer, EffectParameterClass.Object, EffectParameterType.Texture2D, name, 0, 0);
            // No elements and no members, and unlike a value, a texture has no starting data.
            writer.Write(0);
            writer.Write(0);
        }
        WriteTechnique(writer);
        return Frame(body.ToArray());
    }

    private static void WriteCode(BinaryWriter writer, string code)
    {
        // GLSL wants the version ahead of other code. The closing zero ends the text for OpenGL
        // and is counted in the length. Characters outside ASCII would turn into question marks.
        var bytes = Encoding.ASCII.GetBytes("#version 120\n" + code + "\0");
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    private static void WriteBufferOf(BinaryWriter writer, Registers[] buffers, Registers registers)
    {
        // The number of buffers comes first, 0 or 1, and then the index. If only the pixel shader
        // has values, its buffer is 0; if both have some, it is 1.
        var index = Array.IndexOf(buffers, registers);
        writer.Write((byte)(index < 0 ? 0 : 1));
        if (index >= 0)
        {
            writer.Write((byte)index);
        }
    }

    private static void WriteValue(BinaryWriter writer, ShaderValue value)
    {
        // Four rows are tested first, so a value with four rows and one column would still count
        // as a matrix.
        var kind = value.Rows == 4 ? EffectParameterClass.Matrix
            : value.Columns == 1 ? EffectParameterClass.Scalar
            : EffectParameterClass.Vector;
        WriteHead(writer, kind, EffectParameterType.Single, value.Name, value.Rows, value.Columns);
        // A Count of 0 means a single value, which carries its own data. In an array each element
        // has a nameless head and its own data, and the array itself ends with just a member count
        // of 0.
        writer.Write(value.Count);
        for (var element = 0; element < value.Count; element++)
        {
            WriteHead(writer, kind, EffectParameterType.Single, "", value.Rows, value.Columns);
            writer.Write(0);
            WriteZeros(writer, value);
        }
        if (value.Count == 0)
        {
            WriteZeros(writer, value);
        }
        else
        {
            writer.Write(0);
        }
    }

    private static void WriteHead(BinaryWriter writer, EffectParameterClass kind, EffectParameterType type, string name, int rows, int columns)
    {
        writer.Write((byte)kind);
        writer.Write((byte)type);
        writer.Write(name);
        writer.Write("");
        writer.Write(0); // annotations
        writer.Write((byte)rows);
        writer.Write((byte)columns);
    }

    /// <summary>
    /// Starting contents until the game sets the parameter: a 4 by 4 matrix takes 16 zeros, or 64
    /// bytes.
    /// </summary>
    private static void WriteZeros(BinaryWriter writer, ShaderValue value)
    {
        writer.Write(0); // members of a structure
        for (var number = 0; number < value.Rows * value.Columns; number++)
        {
            writer.Write(0f);
        }
    }

    private static void WriteTechnique(BinaryWriter writer)
    {
        writer.Write(1);
        writer.Write("Technique");
        writer.Write(0); // annotations
        writer.Write(1);
        writer.Write("Pass");
        writer.Write(0); // annotations
        // These are positions in the shader list that Build wrote, so they change if its order
        // does.
        writer.Write(0); // the vertex shader
        writer.Write(1); // the pixel shader
        writer.Write(false); // blend,
        writer.Write(false); // depth
        writer.Write(false); // and rasterizer state come from the device
    }

    private static byte[] Frame(byte[] body)
    {
        // MonoGame keeps loaded effects by this number, so it has to differ between effects.
        var hash = unchecked((int)2166136261);
        // This is the 32-bit FNV-1a hash, which relies on overflow wrapping around. The same body
        // always gives the same number.
        foreach (var value in body)
        {
            hash = unchecked((hash ^ value) * 16777619);
        }

        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        // A UTF-8 literal is written as bare bytes, whereas Write with a string would put its
        // length in front.
        writer.Write("MGFX"u8);
        writer.Write(FormatVersion);
        writer.Write(OpenGlProfile);
        writer.Write(hash);
        writer.Write(body);
        writer.Write("MGFX"u8);
        return file.ToArray();
    }

    /// <summary>All values of one stage stand in one array of vectors, one after another.</summary>
    private sealed class Registers
    {
        private readonly string name;
        private readonly List<(int Value, int Offset)> places = [];

        public Registers(string name, ShaderStages stage, ShaderValue[] values)
        {
            this.name = name;
            var macros = new StringBuilder();
            var next = 0;
            for (var index = 0; index < values.Length; index++)
            {
                if (!values[index].Stages.HasFlag(stage))
                {
                    continue;
                }

                // The index counts through all values, including those this stage skips, because
                // it must match the parameter list. The offset is in bytes, 16 for each vec4:
                // after a value of four registers the next begins at 64.
                places.Add((index, next * 16));
                macros.Append(values[index].Declare(name, next));
                next += values[index].Registers;
            }
            Size = next * 16;
            // An empty stage declares nothing, as GLSL allows no array of length 0.
            Declaration = next == 0 ? "" : $"uniform vec4 {name}[{next}];\n{macros}";
        }

        /// <summary>
        /// In bytes. It is written as a ushort, so a stage has to stay below 65536, or 4096
        /// registers.
        /// </summary>
        public int Size { get; }
        public string Declaration { get; }

        public void Write(BinaryWriter writer)
        {
            writer.Write(name);
            writer.Write((ushort)Size);
            writer.Write(places.Count);
            foreach (var (value, offset) in places)
            {
                writer.Write(value);
                writer.Write((ushort)offset);
            }
        }
    }
}
