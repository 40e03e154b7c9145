using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>The game's one connection to the chat: the clan's channel, who is online, and the word filter.</summary>
public interface IChatModule : IBaseModule
{
    /// <summary>With the text that was asked about: another screen may have asked.</summary>
    UEventHandler<string, EValidationStatus> OnTextValidated { get; }

    /// <summary>A line of the current channel, with its sender. The player's own come back too.</summary>
    UEventHandler<long, string> OnPublicMessageReceived { get; }

    /// <summary>A line that has left reaches nobody.</summary>
    UEventHandler<string, EChatRefusal> OnMessageRefused { get; }

    /// <summary>There is something for <see cref="TakeLostLines"/>.</summary>
    UEventHandler OnLinesLost { get; }

    /// <summary>Of a followed user; the message is empty when he has none.</summary>
    UEventHandler<long, EUserOnlineStatus, string> OnUserStatusUpdated { get; }

    UEventHandler OnDisconnect { get; }

    bool IsConnected { get; }

    /// <summary>Called every frame: keeps trying to connect.</summary>
    void UpdateService();

    /// <returns>Whether the line has left; without a connection it is not kept.</returns>
    bool PublishMessage(string channel, string msg);

    /// <summary>The player's lines that were under way when a connection ended, and have not arrived. Each is given back once.</summary>
    IReadOnlyList<string> TakeLostLines();

    /// <summary>Follows a user's status, until each who has asked for that has let him go.</summary>
    void AddFriend(long userID);

    void RemoveFriend(long userID);

    /// <summary>The channel is remembered, and joined at every connection. No line comes twice because a connection was lost.</summary>
    /// <param name="history">How many of its past lines come first.</param>
    /// <returns>Whether it could be asked for at once.</returns>
    bool JoinChannel(string channel, int history);

    /// <returns>Whether the chat had to be told.</returns>
    bool LeaveCurrentChannel();

    /// <summary>Asks the word filter; <see cref="OnTextValidated"/> answers. Does nothing while another text is checked.</summary>
    void ValidateText(string text);

    /// <summary>The running check gets no answer.</summary>
    void CancelValidation();
}
