using SkiaSharp;

namespace Fennow.ContentBuilder.Drawing;

/// <summary>How much of each pixel of a square is covered, from 0 to 1, row by row: for painters that work out their pixels themselves.</summary>
public sealed class Mask(int side, float[] cover)
{
    public float this[int pixel] => cover[pixel];

    public static Mask Of(int side, Action<Canvas> paint)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Alpha8));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        paint(new Canvas(canvas));
        return new Mask(side, Array.ConvertAll(bitmap.Bytes, static alpha => alpha / 255f));
    }

    /// <summary>Twice a running mean in each direction, which is close to a bell curve.</summary>
    public Mask Blurred(float radius)
    {
        var reach = Math.Max(1, (int)MathF.Round(radius));
        return new Mask(side, MeanAndTranspose(MeanAndTranspose(MeanAndTranspose(MeanAndTranspose(cover, reach), reach), reach), reach));
    }

    /// <summary>How much it rises from one pixel to the next, to the right and down.</summary>
    public (float X, float Y) SlopeAt(int pixel) => pixel < side || pixel >= cover.Length - side
        ? (0, 0)
        : ((cover[pixel + 1] - cover[pixel - 1]) / 2, (cover[pixel + side] - cover[pixel - side]) / 2);

    /// <summary>Gives each pixel the number of the connected region that it lies in, covered or bare. The first pixel's region is 0.</summary>
    /// <param name="threshold">From this cover on a pixel counts as covered.</param>
    public (int[] Numbers, List<(bool IsCovered, int Area)> Regions) Regions(float threshold)
    {
        var (numbers, regions, open) = (new int[cover.Length], new List<(bool, int)>(), new Stack<int>());
        Array.Fill(numbers, -1);
        for (var first = 0; first >= 0; first = Array.IndexOf(numbers, -1, first))
        {
            var (isCovered, area) = (cover[first] >= threshold, 0);
            numbers[first] = regions.Count;
            for (open.Push(first); open.TryPop(out var pixel); area++)
            {
                foreach (var next in (ReadOnlySpan<int>)[pixel - 1, pixel + 1, pixel - side, pixel + side])
                {
                    if (next >= 0 && next < cover.Length && numbers[next] < 0 && cover[next] >= threshold == isCovered)
                    {
                        numbers[next] = regions.Count;
                        open.Push(next);
                    }
                }
            }

            regions.Add((isCovered, area));
        }

        return (numbers, regions);
    }

    private float[] MeanAndTranspose(float[] values, int reach)
    {
        var means = new float[values.Length];
        for (var y = 0; y < side; y++)
        {
            var sum = 0f;
            for (var x = -reach; x < side; x++)
            {
                sum += (x + reach < side ? values[y * side + x + reach] : 0) - (x - reach > 0 ? values[y * side + x - reach - 1] : 0);
                if (x >= 0)
                {
                    means[x * side + y] = sum / (2 * reach + 1);
                }
            }
        }

        return means;
    }
}
