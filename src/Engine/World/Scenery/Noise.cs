namespace Fennow.Engine.World;

/// <summary>Chance that is the same on every machine and at every start, from 0 to 1.</summary>
public static class Noise
{
    /// <summary>Has nothing to do with its neighbours.</summary>
    public static float Hash(int x, int y)
    {
        var bits = (uint)((x * 374761393) + (y * 668265263));
        bits = (bits ^ (bits >> 13)) * 1274126177;
        return ((bits ^ (bits >> 16)) & 0xFFFF) / 65535f;
    }

    /// <summary>Runs softly from one whole number to the next.</summary>
    public static float At(float x, float y) => Blend(x, y, Hash);

    /// <summary>Soft noise over the square from 0 to 1 that goes on without a seam on all sides.</summary>
    public static float Tiled(float x, float y, int cells, int seed) =>
        Blend(x * cells, y * cells, (column, row) => Hash((column % cells) + seed, (row % cells) + (3 * seed)));

    private static float Blend(float x, float y, Func<int, int, float> corner)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var across = Ease.Smooth(x - column);
        return float.Lerp(
            float.Lerp(corner(column, row), corner(column + 1, row), across),
            float.Lerp(corner(column, row + 1), corner(column + 1, row + 1), across),
            Ease.Smooth(y - row));
    }
}
