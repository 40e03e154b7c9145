using System.Diagnostics;
using Fennow.Engine;

namespace Fennow.Game.Tests.Match.Agreement;

/// <summary>A time that runs faster than the machine's, and is the same in all processes that know when it began.</summary>
/// <param name="start">In epoch milliseconds.</param>
internal sealed class FastTime(long start) : TimeProvider
{
    public const int Speed = 3;

    public override DateTimeOffset GetUtcNow() =>
        DateTimeOffset.FromUnixTimeMilliseconds(start + (Speed * (DateTimeOffset.UtcNow.ToUnixTimeMilliseconds() - start)));

    public override long GetTimestamp() => GetUtcNow().UtcTicks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>The clock of a game that lives in this time.</summary>
    internal sealed class Clock(FastTime time) : FrameClock
    {
        private readonly Stopwatch sinceStart = Stopwatch.StartNew();

        public override double RealTime => Speed * sinceStart.Elapsed.TotalSeconds;

        public override long Epoch => time.GetUtcNow().ToUnixTimeMilliseconds();

        protected override double LongestFrame => 1 / 3d;
    }
}
