using System.Buffers;

namespace Fennow.ContentBuilder.Sounds.Mixing;

/// <summary>Two channels that grow as sounds are laid into them.</summary>
internal sealed class Bus : IDisposable
{
    public float[] Left = [];
    public float[] Right = [];

    public int Count { get; private set; }
    public double Seconds => Math.Round((double)Count / Signal.Rate, 3);
    public double Peak => Math.Round(Signal.Decibels(Math.Max(Signal.Peak(Left.AsSpan(0, Count)), Signal.Peak(Right.AsSpan(0, Count)))), 1);

    public void Add(Bus other, double seconds, double decibels, double pan) =>
        Add(other.Left.AsSpan(0, other.Count), other.Right.AsSpan(0, other.Count), seconds, decibels, pan);

    public void Add(ReadOnlySpan<float> left, ReadOnlySpan<float> right, double seconds, double decibels, double pan)
    {
        var start = (int)(seconds * Signal.Rate);
        Reach(start + left.Length);
        var angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        Signal.Mix(Left.AsSpan(start, left.Length), left, (float)(Signal.Gain(decibels) * Math.Cos(angle)));
        Signal.Mix(Right.AsSpan(start, left.Length), right, (float)(Signal.Gain(decibels) * Math.Sin(angle)));
    }

    public void Reach(int count)
    {
        if (count > Left.Length)
        {
            (Left, Right) = (Grow(Left, count), Grow(Right, count));
        }

        Count = Math.Max(Count, count);
    }

    // Rented: thousands of notes come and go, and fresh memory would take longer than their sound.
    private static float[] Grow(float[] old, int count)
    {
        var grown = ArrayPool<float>.Shared.Rent(Math.Max(count, old.Length * 2));
        old.CopyTo(grown, 0);
        Array.Clear(grown, old.Length, grown.Length - old.Length);
        ArrayPool<float>.Shared.Return(old);
        return grown;
    }

    public void Dispose()
    {
        ArrayPool<float>.Shared.Return(Left);
        ArrayPool<float>.Shared.Return(Right);
    }

    /// <summary>Cuts to a loop and lays what rings beyond its end over its beginning.</summary>
    public void Fold(double seconds)
    {
        var length = (int)Math.Round(seconds * Signal.Rate);
        Reach(length);
        foreach (var channel in (float[][])[Left, Right])
        {
            for (var i = length; i < Count; i++)
            {
                channel[i % length] += channel[i];
            }
        }

        Count = length;
        // Begins at the most silent sample nearby: a loop that starts in mid-wave would click the first time.
        var first = Enumerable.Range(0, 441).MinBy(i => Math.Abs(Left[i]) + Math.Abs(Right[i]));
        foreach (var channel in (float[][])[Left, Right])
        {
            ((float[])[.. channel[first..length], .. channel[..first]]).CopyTo(channel, 0);
        }
    }

    /// <summary>Drops the silence at the end and fades the last hundredth of a second.</summary>
    public void Trim()
    {
        var silence = Signal.Gain(Peak - 56);
        while (Count > 1 && Math.Abs(Left[Count - 1]) + Math.Abs(Right[Count - 1]) < silence)
        {
            Count--;
        }

        foreach (var channel in (float[][])[Left, Right])
        {
            for (var i = 0; i < Math.Min(Count, 441); i++)
            {
                channel[Count - 1 - i] *= i / 441f;
            }
        }
    }
}
