namespace Fennow.Server;

/// <summary>
/// How often or how much somebody may do a thing: so much a second, and what is not used up adds up to a limit. It reckons only
/// when it is asked, by a clock in milliseconds that never goes back.
/// </summary>
/// <param name="most">May be taken at once.</param>
internal sealed class Allowance(double perSecond, double most)
{
    private readonly Lock reckoning = new();
    private double taken;
    private long askedAt;

    /// <returns>False when that is more than is left; then nothing is taken.</returns>
    public bool TryTake(double amount, long now)
    {
        lock (reckoning)
        {
            var isLeft = TakenAt(now) + amount <= most;
            taken += isLeft ? amount : 0;
            return isLeft;
        }
    }

    /// <summary>Takes also what is not there yet.</summary>
    /// <returns>How long to wait for it.</returns>
    public TimeSpan Borrow(double amount, long now)
    {
        lock (reckoning)
        {
            taken = TakenAt(now) + amount;
            return TimeSpan.FromSeconds(Math.Max(0, taken - most) / perSecond);
        }
    }

    private double TakenAt(long now)
    {
        taken = Math.Max(0, taken - ((now - askedAt) * perSecond / 1000));
        askedAt = now;
        return taken;
    }
}
