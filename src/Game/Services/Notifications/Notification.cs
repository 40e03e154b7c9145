using Fennow.Engine.Localisation;

namespace Fennow.Game.Services.Notifications;

/// <summary>What one kind of reminder says, and after how long unless the caller knows better.</summary>
public sealed class Notification
{
    public enum Type
    {
        Chest = 0,
        DailyDeals = 1,
        Time24 = 2,
        Time72 = 3,
        Time120 = 4,
    }

    public Type NotificationType { get; init; }

    /// <summary>In seconds.</summary>
    public int TimeToNotified { get; init; }

    [Term]
    public string Title { get; init; } = "";

    [Term]
    public string Description { get; init; } = "";
}
