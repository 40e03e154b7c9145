/*
 * Shows the clan's conversation and sends what the player types. Initialize_Internal subscribes to
 * the clan and the chat, draws the lines known so far and then fetches what was lost earlier. New
 * lines arrive one by one through AddBubble, while a refreshed or changed clan draws everything
 * again. A line that fails to go out returns to the input field, together with a bubble that gives
 * the reason.
 */
using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Meta.Social.Chat;

/// <summary>The clan's conversation. The player's own line appears when the chat has handed it back.</summary>
public sealed class ClanChatScreenController : SocialScreenController<ClanChatScreenView>
{
    private const string LossTerm = "Screens/ClanChatScreen/txtLost";

    private readonly IChatModule chat = GameEngine.Module<IChatModule>();
    /// <summary>
    /// Set when lost lines are given back and cleared by the next send, so that the reason survives
    /// a redraw.
    /// </summary>
    private bool isLossUnanswered;

    private int MostBubbles => GuildModule.Config.ServerConfig.maxChatMessage;

    protected override IEnumerator Initialize_Internal()
    {
        TrackPageView("PV_Clan_Chat");
        Screen.SendClicked += Send;
        Subscribe(AddBubble, GuildModule.OnGuildMessageReceived);
        Subscribe(ShowConversation, GuildModule.OnGuildRefreshed);
        this.Follow(ShowConversation, GuildModule.OnMemberJoined);
        this.Follow(ShowConversation, GuildModule.OnGuildLeft);
        Subscribe((text, reason) => GiveBack(text, $"Screens/ClanChatScreen/txt{reason}"), chat.OnMessageRefused);
        Subscribe(GiveBackLost, chat.OnLinesLost);
        ShowConversation();
        // Lines may have been lost before this screen subscribed, and no event would tell of them
        // now.
        GiveBackLost();
        yield break;
    }

    private void ShowConversation()
    {
        Screen.Clear();
        foreach (var line in GuildModule.GuildConversation)
        {
            AddBubble(line);
        }

        if (isLossUnanswered)
        {
            AddReason(LossTerm);
        }
    }

    private void AddBubble(ChatMessage line)
    {
        // The player's own lines are sorted out first, so a master sees theirs as their own. An
        // unknown sender fails the pattern and gets the member bubble.
        var template = line.IsCurrentUser ? Screen.CurrentUserBubbleTemplate
            : GuildModule.GetGuildMember(line.SenderID) is { Rank: GuildRank.MASTER } ? Screen.LeaderBubbleTemplate
            : Screen.MemberBubbleTemplate;
        Screen.AddMessage(template, line.Username, line.Message, MostBubbles);
    }

    private void Send(string text)
    {
        // Even a blank line counts as an answer to the loss.
        isLossUnanswered = false;
        if (!string.IsNullOrWhiteSpace(text) && !GuildModule.SendGuildMessage(text.Trim()))
        {
            GiveBack(text, "Screens/ClanChatScreen/txtMessageError");
        }
    }

    private void GiveBackLost()
    {
        if (chat.TakeLostLines() is { Count: > 0 } lost)
        {
            // The connection that tells of a loss also brings the clan anew, which shows the whole conversation again.
            isLossUnanswered = true;
            GiveBack(string.Join(' ', lost), LossTerm);
        }
    }

    /// <summary>Puts a line that was not sent before what has been typed since, and says why.</summary>
    private void GiveBack(string text, string reason)
    {
        AddReason(reason);
        // With "hi" refused and "there" typed since, the field reads "hi there"; TrimEnd drops the
        // space when nothing was typed.
        Screen.MessageInput.Value = $"{text} {Screen.MessageInput.Value}".TrimEnd();
    }

    private void AddReason(string term) => Screen.AddMessage(Screen.ErrorTemplate, "", "", MostBubbles).MessageText.Term = term;
}
