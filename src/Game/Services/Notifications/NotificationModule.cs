/*
 * Keeps the due time of each kind of reminder and hands the device those that the player wants.
 * ScheduleNotification notes the time in the waiting dictionary, and Send passes it on only if
 * reminders are wanted and the time is still ahead. Because the dictionary is kept while reminders
 * are off, switching them on can send what is left, and a change of language can send the texts
 * anew. Initialization has to load the configuration first: without an entry there, a kind is
 * ignored.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Saving;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.UI.Framework.Popups;

namespace Fennow.Game.Services.Notifications;

/// <inheritdoc cref="INotificationModule"/>
public sealed class NotificationModule : BaseModule, INotificationModule
{
    public const string LOCAL_NOTIFICATION_KEY = "NotificationSave.data";
    /// <summary>
    /// Asks for the delay of the configuration, so a real delay of -1 second cannot be expressed.
    /// </summary>
    public const int ConfiguredDelay = -1;

    /// <summary>When each kind is due, in the clock's real time; also while the player wants none.</summary>
    private readonly Dictionary<Notification.Type, double> waiting = [];

    private NotificationData notificationData = new();

    public NotificationModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<ISaveModule>();

    public override string Id => nameof(INotificationModule);

    public override long InitTimeout => -1;

    public NotificationModuleConfig Config { get; private set; } = new([]);

    public bool HasRegisterNotification => notificationData.hasBeenRegister;

    /// <summary>
    /// Both flags are set before anything is sent, because Send reads this property.
    /// </summary>
    public bool AreWanted
    {
        get => notificationData.areWanted;
        set
        {
            // Whoever has chosen by the switch needs no question.
            (notificationData.hasBeenRegister, notificationData.areWanted) = (true, value);
            Files.SaveTextFile(LOCAL_NOTIFICATION_KEY, notificationData);
            if (value)
            {
                // The delay is worked out afresh: a reminder set at 1000 for 600 seconds is due at
                // 1600, so switching on at 1200 sends 400 seconds, and at 1700 nothing.
                SendWaiting();
            }
            else
            {
                // Goes through the enum and not through the waiting dictionary, which starts empty
                // with each run and so does not know reminders left by an earlier one.
                Array.ForEach(Enum.GetValues<Notification.Type>(), static type => Reminders.Cancel((int)type));
            }
        }
    }

    private static Reminders Reminders => GameEngine.Platform.Device.Reminders;

    private static ISaveHandle Files => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    public void RegisterForNotification()
    {
        if (HasRegisterNotification || !Reminders.CanBeShown)
        {
            return;
        }

        // Only agreement reaches the setter, which then saves and sends by itself.
        InfoPopup.ShowNotificationPermission(() => AreWanted = true);
        Analytics.TrackEvent(new AnalyticPageViewEvent("PV_Push_Notifications_Request"));
        // Noted without waiting for the answer, so the question is not repeated if the player
        // refuses or leaves.
        notificationData.hasBeenRegister = true;
        Files.SaveTextFile(LOCAL_NOTIFICATION_KEY, notificationData);
    }

    public void ScheduleNotification(Notification.Type notificationType, int timeToNotified)
    {
        if (Find(notificationType) is { } notification)
        {
            var seconds = timeToNotified == ConfiguredDelay ? notification.TimeToNotified : timeToNotified;
            waiting[notificationType] = GameEngine.Platform.Clock.RealTime + seconds;
            Send(notification);
        }
    }

    public void UnScheduleNotification(Notification.Type type)
    {
        // Forgotten here too, or the next change of language or of the switch would send it again.
        waiting.Remove(type);
        Reminders.Cancel((int)type);
    }

    public override void Dispose()
    {
        GameEngine.Platform.Texts.LanguageChanged -= SendWaiting;
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<NotificationModuleConfig>(loaded => Config = loaded);
        notificationData = Files.LoadTextFile<NotificationData>(LOCAL_NOTIFICATION_KEY);
        GameEngine.Platform.Texts.LanguageChanged += SendWaiting;
    }

    /// <summary>
    /// If a kind has several entries, the last one counts.
    /// </summary>
    private Notification? Find(Notification.Type type) => Config.Notifications.LastOrDefault(entry => entry.NotificationType == type);

    private void SendWaiting() => waiting.Keys.Select(Find).OfType<Notification>().ToList().ForEach(Send);

    /// <summary>
    /// The kind must already stand in the waiting dictionary, or the lookup throws. Its number is
    /// the id for the device, the same that Cancel uses.
    /// </summary>
    private void Send(Notification notification)
    {
        var platform = GameEngine.Platform;
        if (AreWanted && waiting[notification.NotificationType] - platform.Clock.RealTime is > 0 and var seconds)
        {
            Reminders.Schedule(
                (int)notification.NotificationType, TimeSpan.FromSeconds(seconds), platform.Texts[notification.Title], platform.Texts[notification.Description]);
        }
    }
}
