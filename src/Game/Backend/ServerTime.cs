using Fennow.Game.Core.Modules;

namespace Fennow.Game.Backend;

/// <summary>
/// The services' clock, reckoned on from the time in one of their answers. Timers follow it, so that the date set on the
/// player's machine does not matter.
/// </summary>
public readonly struct ServerTime
{
    private readonly long answeredAt;
    private readonly double arrivedAt;

    private ServerTime(long answeredAt)
    {
        this.answeredAt = answeredAt;
        arrivedAt = GameEngine.Platform.Clock.RealTime;
    }

    /// <summary>Whole milliseconds since 1970.</summary>
    public long Milliseconds => answeredAt + (long)((GameEngine.Platform.Clock.RealTime - arrivedAt) * 1000);

    /// <summary>Whole seconds since 1970.</summary>
    public long Seconds => Milliseconds / 1000;

    /// <param name="now">The time in an answer that has just arrived.</param>
    public static ServerTime FromMilliseconds(long now) => new(now);

    /// <inheritdoc cref="FromMilliseconds"/>
    public static ServerTime FromSeconds(long now) => new(now * 1000);

    /// <summary>
    /// Catches up with a moment that the services have told as past. The reckoning lags by the answer's way and by the
    /// part of a second that it left out.
    /// </summary>
    public ServerTime NotBefore(long seconds) => seconds > Seconds ? FromSeconds(seconds) : this;
}
