namespace Fennow.Game.Services.Notifications;

/// <summary>The reminders that there are; a kind without an entry is never shown.</summary>
public sealed record NotificationModuleConfig(IReadOnlyList<Notification> Notifications);
