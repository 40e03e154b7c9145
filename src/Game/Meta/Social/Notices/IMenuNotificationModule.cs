using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Notices;

/// <summary>Shows short news of clan and friends over the menus.</summary>
public interface IMenuNotificationModule
{
    /// <summary>A notice that comes during a match waits for the hub; one that comes while another is shown is lost.</summary>
    /// <param name="username">Empty when it is about nobody else.</param>
    void ShowClanNotification(EClanNotificationState state, TextureId icon, string username, string message);

    /// <summary>For the hub: shows the oldest notice that has waited.</summary>
    /// <returns>Whether there was one.</returns>
    bool ShowWaitingNotification();
}
