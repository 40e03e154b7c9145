namespace Fennow.Server;

/// <summary>Lets several threads draw from one generator: requests and rooms run side by side.</summary>
internal sealed class SharedRandom(Random source) : Random
{
    private readonly Lock drawing = new();

    public override int Next() => Draw(source.Next);

    public override int Next(int maxValue) => Draw(() => source.Next(maxValue));

    public override int Next(int minValue, int maxValue) => Draw(() => source.Next(minValue, maxValue));

    public override double NextDouble() => Sample();

    protected override double Sample() => Draw(source.NextDouble);

    private T Draw<T>(Func<T> draw)
    {
        lock (drawing)
        {
            return draw();
        }
    }
}
