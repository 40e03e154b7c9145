using Fennow.Game.Core.Time;

namespace Fennow.Game.Meta.Social.Clans;

/// <summary>Dates of the services as this machine's clock counts them, however wrong that is set.</summary>
internal static class LocalDate
{
    public static DateTimeOffset Now => DateTimeOffset.FromUnixTimeMilliseconds(TimeUtil.Epoch);

    /// <param name="serverNow">The time in the answer that has just brought the date.</param>
    public static DateTimeOffset Of(long serverDate, long serverNow) => Now.AddMilliseconds(serverDate - serverNow);
}
