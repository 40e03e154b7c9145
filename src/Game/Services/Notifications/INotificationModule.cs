using Fennow.Game.Core.Modules;

namespace Fennow.Game.Services.Notifications;

/// <summary>Reminders that the desktop shows while the game runs, also behind other windows. At most one of each kind waits.</summary>
public interface INotificationModule : IBaseModule
{
    bool HasRegisterNotification { get; }

    /// <summary>Asks the player, once for the installation.</summary>
    void RegisterForNotification();

    /// <summary>Replaces the waiting reminder of that kind.</summary>
    /// <param name="timeToNotified">Seconds from now, or <see cref="NotificationModule.ConfiguredDelay"/>.</param>
    void ScheduleNotification(Notification.Type notificationType, int timeToNotified);

    void UnScheduleNotification(Notification.Type type);
}
