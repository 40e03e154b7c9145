using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Social.Notices;

/// <summary>Shows short news of clan and friends over the menus.</summary>
public interface IMenuNotificationModule
{
    /// <summary>A notice that comes during a match, or while another is shown, is lost.</summary>
    /// <param name="username">Empty when it is about nobody else.</param>
    void ShowClanNotification(EClanNotificationState state, TextureId icon, string username, string message);
}
