using System.IO.Compression;

namespace Fennow.Engine.UI.Sprites;

/// <summary>
/// An atlas as a graphics card takes it: premultiplied red, green, blue and alpha, then each smaller copy down to one
/// pixel. Its file holds just that, the smallest first, so that opening one is nothing but unpacking as far as is needed.
/// </summary>
/// <param name="FirstLevel">How many of the largest copies it goes without.</param>
public sealed record AtlasPixels(int Width, int Height, IReadOnlyList<byte[]> Levels, int FirstLevel = 0)
{
    public const string Folder = "atlases";
    public const string FileEnding = ".atlas";

    /// <summary>The file in the content folder that holds nothing but the icon of the game's window.</summary>
    public const string Emblem = "emblem" + FileEnding;

    private const int Channels = 4;

    /// <summary>In the content folder as in the bundles.</summary>
    public static string PathOf(string atlas) => $"{Folder}/{atlas}{FileEnding}";

    /// <summary>Makes the smaller copies of an image.</summary>
    public static AtlasPixels Of(int width, int height, byte[] pixels)
    {
        List<byte[]> levels = [pixels];
        foreach (var size in Sizes(width, height).SkipLast(1))
        {
            levels.Add(Halve(levels[^1], size.Width, size.Height));
        }

        return new AtlasPixels(width, height, levels);
    }

    /// <param name="firstLevel">How many of the largest copies to go without.</param>
    public static AtlasPixels Read(Stream stream, int firstLevel = 0)
    {
        using var reader = new BinaryReader(new ZLibStream(stream, CompressionMode.Decompress, leaveOpen: true));
        var (width, height) = (reader.ReadInt32() >> firstLevel, reader.ReadInt32() >> firstLevel);
        List<byte[]> levels = [];
        foreach (var size in Sizes(width, height).Reverse())
        {
            levels.Insert(0, GC.AllocateUninitializedArray<byte>(size.Width * size.Height * Channels));
            reader.ReadExactly(levels[0]);
        }

        return new AtlasPixels(width, height, levels, firstLevel);
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(new ZLibStream(stream, CompressionLevel.Optimal, leaveOpen: true));
        writer.Write(Width);
        writer.Write(Height);
        foreach (var level in Levels.Reverse())
        {
            writer.Write(level);
        }
    }

    private static IEnumerable<(int Width, int Height)> Sizes(int width, int height)
    {
        yield return (width, height);
        while (width > 1 || height > 1)
        {
            (width, height) = (Half(width), Half(height));
            yield return (width, height);
        }
    }

    private static int Half(int side) => Math.Max(1, side / 2);

    private static byte[] Halve(byte[] pixels, int width, int height)
    {
        var halved = new byte[Half(width) * Half(height) * Channels];
        var (right, below) = (width > 1 ? Channels : 0, height > 1 ? width * Channels : 0);
        var to = 0;
        for (var y = 0; y < Half(height); y++)
        {
            for (var x = 0; x < Half(width); x++)
            {
                var corner = ((y * width) + x) * 2 * Channels;
                for (var from = corner; from < corner + Channels; from++)
                {
                    halved[to++] = (byte)((pixels[from] + pixels[from + right] + pixels[from + below] + pixels[from + below + right] + 2) / 4);
                }
            }
        }

        return halved;
    }
}
