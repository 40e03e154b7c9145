/*
 * Runs the player's side of the chat over a ChatClient whose callbacks are Restore, Disconnect and
 * Hear. The friends followed, the current channel and the running text check are kept here, so a
 * request made while offline is not lost: Restore sends them all once a connection stands.
 * Incoming records go through Hear, which passes on channel lines, statuses, check results and
 * refusals as events. UpdateService has to be called regularly, as it is what reconnects. Lines
 * the player has sent are tracked until they come back or are refused, and those that are lost can
 * be collected with TakeLostLines.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Chat;

/// <inheritdoc cref="IChatModule"/>
/// <remarks>It remembers what it was asked for, and asks the chat for it anew at every connection.</remarks>
public sealed class ChatModule : BaseModule, IChatModule, IAccountRelativeModule
{
    private readonly ChatClient client;

    /// <summary>One entry for each who has asked to follow a user.</summary>
    private readonly List<string> chatFriendList = [];

    private readonly LinesUnderWay ownLines = new();
    private readonly List<string> lostLines = [];

    private ChatModuleConfig? config;
    /// <summary>
    /// On the real-time clock: before this moment UpdateService does not try to connect.
    /// </summary>
    private double nextAttempt;

    private ChatSubscribe? currentChannel;

    /// <summary>Of the current channel: the number of the newest line that was passed on.</summary>
    private long lastLine;

    /// <summary>While there are any, lines belong to an earlier subscription: the last answer brings them again.</summary>
    private int unansweredSubscriptions;

    private ChatTextCheck? runningCheck;
    private FrameTask? validationRoutine;
    private int checks;

    public ChatModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<IAccountModule>();
        client = new ChatClient(GameEngine.Platform) { Connected = Restore, Disconnected = Disconnect, Received = Hear };
    }

    public UEventHandler<string, EValidationStatus> OnTextValidated { get; } = new();

    public UEventHandler<long, string> OnPublicMessageReceived { get; } = new();

    public UEventHandler<string, EChatRefusal> OnMessageRefused { get; } = new();

    /// <summary>
    /// Says only that there are some; the listener fetches the texts with TakeLostLines.
    /// </summary>
    public UEventHandler OnLinesLost { get; } = new();

    public UEventHandler<long, EUserOnlineStatus, string> OnUserStatusUpdated { get; } = new();

    public UEventHandler OnDisconnect { get; } = new();

    public override string Id => nameof(IChatModule);

    public bool IsConnected => client.IsConnected;

    private static IAccountModule Account => GameEngine.Module<IAccountModule>();

    private ChatModuleConfig Config => config ?? throw new InvalidOperationException("The chat has not started yet.");

    public void UpdateService()
    {
        if (!client.IsConnected && GameEngine.Platform.Clock.RealTime >= nextAttempt)
        {
            ConnectChatClient();
        }
    }

    public bool PublishMessage(string channel, string msg)
    {
        var isSent = client.Send(new ChatPublish { channel = channel, text = msg });
        if (isSent)
        {
            // Only a line that went out is tracked. For one that did not, the false result tells
            // the caller to keep the text.
            ownLines.Add(msg);
        }

        return isSent;
    }

    public IReadOnlyList<string> TakeLostLines()
    {
        // Copied before the list is cleared, so the lines are handed out once and a second call
        // returns none.
        string[] lost = [.. lostLines];
        lostLines.Clear();
        return lost;
    }

    public void AddFriend(long userID)
    {
        var user = ChatNames.OfUser(userID);
        // The list counts requests. Two calls for the same user add two entries but send one
        // ChatFollow, and only the second RemoveFriend sends the ChatUnfollow. The result of
        // sending is ignored, because Restore sends the whole list at the next connection.
        if (!chatFriendList.Contains(user))
        {
            client.Send(new ChatFollow { users = [user] });
        }

        chatFriendList.Add(user);
    }

    public void RemoveFriend(long userID)
    {
        var user = ChatNames.OfUser(userID);
        if (chatFriendList.Remove(user) && !chatFriendList.Contains(user))
        {
            client.Send(new ChatUnfollow { users = [user] });
        }
    }

    public bool JoinChannel(string channel, int history)
    {
        // An empty name means no channel; Subscribe then sends nothing and returns false. Without
        // a connection it returns false too, but the channel is kept and joined on connecting.
        currentChannel = channel.Length > 0 ? new ChatSubscribe { channel = channel, history = history } : null;
        // Line numbers are compared within one channel only, so the count has to start again.
        lastLine = 0;
        return Subscribe();
    }

    public bool LeaveCurrentChannel()
    {
        var left = currentChannel;
        // Cleared even when offline, so that the channel is not joined again at the next
        // connection.
        currentChannel = null;
        return left is not null && client.Send(new ChatUnsubscribe { channel = left.channel });
    }

    public void ValidateText(string text)
    {
        // Only one check runs at a time. A text that arrives during another check is dropped
        // without an event.
        if (runningCheck is null)
        {
            runningCheck = new ChatTextCheck { number = ++checks, text = text };
            // May fail while offline; Restore then sends the check again, and the timeout runs in
            // either case.
            client.Send(runningCheck);
            validationRoutine = StartCoroutine(ValidationTimeout());
        }
    }

    public void CancelValidation()
    {
        if (validationRoutine is not null)
        {
            StopCoroutine(validationRoutine);
        }

        (runningCheck, validationRoutine) = (null, null);
    }

    public FrameTask? ReloadAccountData()
    {
        // Also a connection that is only on its way speaks for the last user.
        client.Disconnect();
        ConnectChatClient();
        return null;
    }

    /// <summary>What those see who follow the player; with words of the player's own, or without.</summary>
    public void ChangeOnlineStatus(EUserOnlineStatus status, string msg) =>
        client.Send(new ChatStatus { status = status, message = msg.Length > 0 ? msg : null });

    /// <summary>
    /// Disposing the client, unlike disconnecting it, does not raise OnDisconnect.
    /// </summary>
    public override void Dispose()
    {
        client.Dispose();
        base.Dispose();
    }

    /// <summary>The game starts without waiting for the connection.</summary>
    protected override IEnumerator Initialize_Internal()
    {
        // Config and updater are set up once; a repeated initialisation only connects. The updater
        // comes after the config, because connecting reads the delay from it.
        if (config is null)
        {
            yield return LoadConfig<ChatModuleConfig>(loaded => config = loaded);
            GameEngine.AddComponent<ChatUpdater>();
        }

        ConnectChatClient();
    }

    private void ConnectChatClient()
    {
        // Set before the attempt, so that a failed one also has to wait: with a delay of 5, an
        // attempt at 100 allows the next at 105.
        nextAttempt = GameEngine.Platform.Clock.RealTime + Config.ReconnectionDelay;
        client.Connect(new ChatConnect
        {
            appId = ServiceAddresses.Current.ChatAppId,
            appVersion = ChatConnect.Version,
            userId = ChatNames.OfUser(Account.UserId),
            token = Account.AccessToken,
        });
    }

    private void Disconnect()
    {
        // Lines sent but not yet seen again may or may not have arrived. They are decided when the
        // past lines come in after reconnecting.
        ownLines.Doubt(lastLine);
        OnDisconnect.Invoke();
    }

    private void Restore()
    {
        ChangeOnlineStatus(EUserOnlineStatus.Online, "");
        client.Send(new ChatFollow { users = [.. chatFriendList] });
        // Answers still owed by the old connection will not come. Left above zero, the count would
        // keep PassOn from letting any line through.
        unansweredSubscriptions = 0;
        Subscribe();
        if (runningCheck is not null)
        {
            client.Send(runningCheck);
        }
    }

    /// <summary>Always with the past lines: among them are those that were said while the connection was down.</summary>
    private bool Subscribe()
    {
        var isSent = currentChannel is not null && client.Send(currentChannel);
        // Joining A and then B at once makes this 2. The answer for A brings it to 1 and its lines
        // are dropped; the answer for B brings it to 0 and its lines pass.
        unansweredSubscriptions += isSent ? 1 : 0;
        return isSent;
    }

    private void Hear(object record)
    {
        switch (record)
        {
            case ChatSubscribed subscribed:
                // Has to come before the lines, since PassOn lets them through only at zero.
                unansweredSubscriptions--;
                subscribed.lines.ForEach(line => PassOn(line, text => ownLines.Find(text, line.number)));
                // Only after all the past lines, so that an own line found among them is not
                // reported as lost.
                GiveBackLost();
                break;
            case ChatLine line:
                PassOn(line, ownLines.Settle);
                break;
            case ChatStatus status when ChatNames.UserOf(status.user) is { } user:
                OnUserStatusUpdated.Invoke(user, status.status, status.message ?? "");
                break;
            // An answer to a cancelled or timed-out check has an older number, or meets no running
            // check at all, and is ignored.
            case ChatTextCheck echo when echo.number == runningCheck?.number:
                // The answer carries the text as the filter left it: "abc" that comes back as
                // "abc" is valid, as "a*c" it is not.
                EndValidation(echo.text == runningCheck.text ? EValidationStatus.Valid : EValidationStatus.Invalid);
                break;
            case ChatRefusal { request: nameof(ChatPublish) } refusal:
                // A refused line will not appear in the channel, so it must stop being waited for.
                ownLines.Settle(refusal.text);
                OnMessageRefused.Invoke(refusal.text, refusal.reason);
                break;
        }
    }

    /// <param name="recognise">Is told of the player's own.</param>
    private void PassOn(ChatLine line, Action<string> recognise)
    {
        // Past lines can overlap with what was already shown. If lastLine is 41 and the answer
        // holds 39 to 44, only 42 to 44 pass. This relies on the lines coming in ascending order.
        if (unansweredSubscriptions == 0 && line.channel == currentChannel?.channel && line.number > lastLine
            && ChatNames.UserOf(line.sender) is { } sender)
        {
            lastLine = line.number;
            if (sender == Account.UserId)
            {
                recognise(line.text);
            }

            // The player's own lines are passed on as well; PublishMessage raises no event for
            // them.
            OnPublicMessageReceived.Invoke(sender, line.text);
        }
    }

    private void GiveBackLost()
    {
        if (unansweredSubscriptions == 0 && ownLines.TakeLost() is { Length: > 0 } lost)
        {
            lostLines.AddRange(lost);
            OnLinesLost.Invoke();
        }
    }

    private IEnumerator ValidationTimeout()
    {
        yield return new WaitForSeconds(Config.ValidationTimeout, IsRealTime: true);
        // Cleared first, so that CancelValidation does not stop the coroutine it is being called
        // from.
        validationRoutine = null;
        EndValidation(EValidationStatus.Timeout);
    }

    private void EndValidation(EValidationStatus status)
    {
        // Needs a running check. The text is saved and the check cleared before the event, so that
        // a listener can start the next check from its handler.
        var text = runningCheck!.text;
        CancelValidation();
        OnTextValidated.Invoke(text, status);
    }
}
