using System.Collections;
using Fennow.Engine.Tasks;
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
    public const int ConfiguredDelay = -1;

    private readonly Dictionary<Notification.Type, FrameTask> pending = [];
    private NotificationData notificationData = new();

    public NotificationModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath) => AddDepedency<ISaveModule>();

    public override string Id => nameof(INotificationModule);

    public override long InitTimeout => -1;

    public NotificationModuleConfig Config { get; private set; } = new([]);

    public bool HasRegisterNotification => notificationData.hasBeenRegister;

    private static ISaveHandle Files => GameEngine.Module<ISaveModule>().GetGlobalSaveHandle();

    public void RegisterForNotification()
    {
        if (HasRegisterNotification)
        {
            return;
        }

        InfoPopup.ShowNotificationPermission(static () => { });
        Analytics.TrackEvent(new AnalyticPageViewEvent("PV_Push_Notifications_Request"));
        notificationData.hasBeenRegister = true;
        Files.SaveTextFile(LOCAL_NOTIFICATION_KEY, notificationData);
    }

    public void ScheduleNotification(Notification.Type notificationType, int timeToNotified)
    {
        if (Config.Notifications.LastOrDefault(entry => entry.NotificationType == notificationType) is { } notification)
        {
            UnScheduleNotification(notificationType);
            pending[notificationType] =
                StartCoroutine(Remind(notification, timeToNotified == ConfiguredDelay ? notification.TimeToNotified : timeToNotified));
        }
    }

    public void UnScheduleNotification(Notification.Type type)
    {
        if (pending.Remove(type, out var reminder))
        {
            StopCoroutine(reminder);
        }
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<NotificationModuleConfig>(loaded => Config = loaded);
        notificationData = Files.LoadTextFile<NotificationData>(LOCAL_NOTIFICATION_KEY);
    }

    private static IEnumerator Remind(Notification notification, int seconds)
    {
        yield return new WaitForSeconds(seconds, IsRealTime: true);

        // Translated only now: the player may have chosen another language meanwhile.
        var platform = GameEngine.Platform;
        platform.Device.ShowReminder(platform.Texts[notification.Title], platform.Texts[notification.Description]);
    }
}
