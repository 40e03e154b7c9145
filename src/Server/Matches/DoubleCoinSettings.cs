namespace Fennow.Server.Matches;

public sealed class DoubleCoinSettings
{
    /// <summary>Days on which matches give gold twice.</summary>
    public DayOfWeek[] weekdays = [];
}
