namespace Fennow.Server;

/// <summary>How often or how much somebody may do a thing: so much a second, and what is not used up adds up to a limit.</summary>
/// <param name="most">May be taken at once.</param>
internal sealed class Allowance(double perSecond, double most)
{
    private double taken;
    private long askedAt;

    /// <param name="now">By <see cref="ServerClock.Elapsed"/>.</param>
    /// <returns>False when that is more than is left; then nothing is taken.</returns>
    public bool TryTake(double amount, long now)
    {
        taken = Math.Max(0, taken - ((now - askedAt) * perSecond / 1000));
        askedAt = now;
        var isLeft = taken + amount <= most;
        taken += isLeft ? amount : 0;
        return isLeft;
    }

    /// <summary>Whether nothing is taken any more.</summary>
    public bool IsWhole(long now) => taken <= (now - askedAt) * perSecond / 1000;
}
