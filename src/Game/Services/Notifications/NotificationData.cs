namespace Fennow.Game.Services.Notifications;

/// <summary>What is saved about reminders.</summary>
public sealed class NotificationData
{
    /// <summary>The player has been asked whether they want any.</summary>
    public bool hasBeenRegister;

    public bool areWanted;
}
