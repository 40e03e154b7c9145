namespace Fennow.Desktop.Effects;

[Flags]
public enum ShaderStages { Vertex = 1, Pixel = 2, Both = Vertex | Pixel }

/// <summary>
/// A value that an effect gets from outside: a number, a vector of up to four numbers, a matrix, or a row of vectors
/// (read as <c>Name(i)</c>) when <paramref name="Count"/> is above 0.
/// </summary>
public sealed record ShaderValue(string Name, int Rows, int Columns, ShaderStages Stages, int Count = 0)
{
    public static ShaderValue Number(string name, ShaderStages stages) => new(name, 1, 1, stages);
    public static ShaderValue Vector(string name, int size, ShaderStages stages) => new(name, 1, size, stages);
    public static ShaderValue Vectors(string name, int count, ShaderStages stages) => new(name, 1, 4, stages, count);
    public static ShaderValue Matrix(string name, ShaderStages stages) => new(name, 4, 4, stages);

    /// <summary>How many four-number registers it takes.</summary>
    internal int Registers => Count > 0 ? Count : Rows;

    /// <summary>The macro by which shader text reads it out of the stage's registers.</summary>
    internal string Declare(string registers, int first)
    {
        if (Count > 0)
        {
            return $"#define {Name}(i) {registers}[{first}+(i)]\n";
        }

        if (Rows == 4)
        {
            return $"#define {Name} mat4({string.Join(',', Enumerable.Range(first, 4).Select(row => $"{registers}[{row}]"))})\n";
        }

        return $"#define {Name} {registers}[{first}]{(Columns == 4 ? "" : "." + "xyzw"[..Columns])}\n";
    }
}
