namespace Fennow.Engine;

/// <summary>Stands still until its owner moves it: an hour of play passes in one call.</summary>
public sealed class ManualClock : FrameClock
{
    private readonly long epochAtStart;
    private double seconds;

    public ManualClock(long epochAtStart = 1_750_000_000_000) => this.epochAtStart = epochAtStart;

    public override double RealTime => seconds;

    public override long Epoch => epochAtStart + (long)Math.Round(seconds * 1000);

    public void Move(double bySeconds) => seconds += bySeconds;
}
