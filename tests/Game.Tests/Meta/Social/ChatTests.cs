/*
 * Lets two or three players of one set of services talk in a clan's chat, and checks what each of
 * them sees when lines are censored, cut off, lost or too many. Most tests begin with
 * TwoInTheChat, write through Say and read the result through Lines and Bubbles. What one game
 * sends reaches the other by way of the services, so a test runs the receiving game until the text
 * is there. The proxy of each game can cut its connection alone, and Mend restores it.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Game.Backend;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Chat;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using static Fennow.Game.Tests.Meta.Social.Clans.ClanDriver;

namespace Fennow.Game.Tests.Meta.Social;

public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// Sixty lines in 900 seconds is exactly what Ann sends in the test of the full chat, so that
    /// her next line is the first one refused.
    /// </summary>
    private readonly RunningServices services = new("""{"newUser": {"gold": 1500}, "clan": {"createMinLevel": 1}, "chat": {"burstLines": 60, "burstSeconds": 900}}""");

    /// <summary>
    /// The lookup names no game. Where several are running, the tests evaluate it inside a call on
    /// the game they mean, such as bob.WaitUntil.
    /// </summary>
    private static IChatModule Chat => GameEngine.Module<IChatModule>();

    [Fact]
    public void Lines_reach_both_as_they_were_written_and_none_is_lost_or_doubled_by_a_cut_or_a_restart()
    {
        var (ann, bob) = TwoInTheChat();
        Assert.True(ann.Shows("Screens/ClanChatScreen/empty"));
        Say(ann, "   ");
        Say(ann, "<b>Oh</b> shit 🦉");
        Say(ann, new string('W', 250));
        // Of the three lines said, the blank one is not sent. The second loses its swear word but
        // keeps its tags as plain text, and the third is cut from 250 letters to 200.
        string[] said = ["<b>Oh</b> * 🦉", new string('W', 200)];
        bob.RunUntil(() => Lines(bob).SequenceEqual(said) && Lines(ann).SequenceEqual(said));
        bob.Run(0.1);
        Assert.False(Bubbles(bob).First().MessageText.HasMarkup);
        Assert.InRange(Bubbles(bob).Last().MessageText.Area.Size.X, 1, Screen(bob).Bubbles.Area.Size.X);

        bob.Proxy.Cut();
        bob.WaitUntil(() => !Chat.IsConnected);
        Say(bob, "unheard");
        Assert.Equal(bob.Platform.Texts["Screens/ClanChatScreen/txtMessageError"], Lines(bob).Last());
        Say(ann, "meanwhile");
        // Waits until the services have noticed that Bob is gone, so that the count of 2 further
        // down proves his return and is not left over from before.
        ann.RunUntil(() => Lines(ann).Contains("meanwhile") && ann.Clans().GetOnlineMemberCount() == 1);

        bob.Proxy.Mend();
        // The line that failed while the connection was cut must have vanished from Bob's list,
        // while the one he missed is there once.
        bob.RunUntil(() => Lines(bob).SequenceEqual([.. said, "meanwhile"]) && bob.Clans().GetOnlineMemberCount() == 2);
        bob.Restart();
        // Reads the module and not the screen: after the restart no chat is open, and the
        // conversation has to come from the services.
        bob.RunUntil(() => bob.Clans().GuildConversation.Select(line => line.Message).SequenceEqual([.. said, "meanwhile"]));
    }

    [Fact]
    public void A_line_that_is_under_way_when_the_connection_ends_comes_back_to_its_field_unless_it_has_arrived()
    {
        var (ann, bob) = TwoInTheChat();
        Say(bob, "shit, it arrives");
        ann.RunUntil(() => Lines(ann).Contains("*, it arrives"));

        // The game hears of the cut only in its next frame.
        bob.Proxy.Cut();
        // Calls the module directly, because typing the line would take frames in which the game
        // learns of the cut. The result is true because it still believes itself connected.
        Assert.True(bob.Read(() => bob.Clans().SendGuildMessage("it is lost")));
        bob.RunUntil(() => !Chat.IsConnected);
        bob.Proxy.Mend();
        bob.RunUntil(() => bob.Shows("Screens/ClanChatScreen/txtLost"));

        // The clan that the new connection brings shows the conversation anew.
        bob.Clans().OnGuildRefreshed.Invoke();
        Assert.True(bob.Shows("Screens/ClanChatScreen/txtLost"));
        Assert.Equal("it is lost", Screen(bob).MessageInput.Value);
        // The line that arrived before the cut stays in the conversation and is not handed back,
        // although the same connection carried it.
        Assert.Contains("*, it arrives", Lines(bob));
        Assert.DoesNotContain("it is lost", Lines(ann));
    }

    [Fact]
    public void A_lost_line_also_comes_back_when_somebody_has_joined_before_the_chat_is_connected_again()
    {
        var (ann, bob) = TwoInTheChat();
        var cid = services.AddPlayerInMenu();
        Say(bob, "it arrives");
        ann.RunUntil(() => Lines(ann).Contains("it arrives"));
        bob.Proxy.Cut();
        Assert.True(bob.Read(() => bob.Clans().SendGuildMessage("it is lost")));
        bob.RunUntil(() => !Chat.IsConnected);
        cid.Join();

        bob.Proxy.Mend();
        // Mend restores the other requests while the chat alone stays unreachable. The clan with
        // its third member therefore arrives first, which is the order this test is about.
        bob.Proxy.Drop("GET /chat");
        bob.RunUntil(() => bob.Clans().CurrentGuild!.MemberList.Count == 3 && !bob.Clans().RefreshNeeded);
        bob.Proxy.Mend();
        bob.RunUntil(() => bob.Shows("Screens/ClanChatScreen/txtLost"));
        Assert.Equal("it is lost", Screen(bob).MessageInput.Value);
    }

    [Fact]
    public void What_a_member_has_said_is_there_again_when_he_comes_back()
    {
        var (ann, bob) = TwoInTheChat();
        Say(bob, "mine");
        ann.RunUntil(() => Lines(ann).Count() == 1);
        Say(ann, "yours");
        ann.RunUntil(() => Lines(ann).Count() == 2);
        bob.Run();
        // Kept for the request to join again, since CurrentGuild is null once Bob has left.
        var clan = bob.Clans().CurrentGuild!.Dto;
        bob.Clans().QuitGuild();
        bob.RunUntil(() => bob.Clans().CurrentGuild is null);

        // The restart empties Ann's memory, so the list below is what the services still give out
        // after Bob has left.
        ann.Restart();
        ann.OpenClans();
        ann.GoTo(Tab.Chat);
        ann.RunUntil(() => Lines(ann).SequenceEqual(["yours"]));
        bob.Run();
        bob.Clans().SendJoinRequest(clan);
        ann.RunUntil(() => Lines(ann).SequenceEqual(["mine", "yours"]));
    }

    [Fact]
    public void A_full_chat_follows_new_lines_at_its_end_and_stays_where_one_reads()
    {
        var (ann, bob) = TwoInTheChat();
        Flood(1, 50);
        Assert.Equal(0, Screen(bob).ScrollList.NormalizedPosition.Y, 0.001);

        bob.Do(new PointerMoved(Screen(bob).ScrollList.Area.Bounds.Center), new WheelTurned(new Vector2(0, 12)));
        bob.Run(2);
        var place = PlaceOf("line 30");
        Flood(51, 60);
        Assert.Equal((50, "line 11"), (Lines(bob).Count(), Lines(bob).First()));
        // Ten bubbles vanished above and ten were added below, yet the line being read may move by
        // no more than half a unit.
        Assert.Equal(place, PlaceOf("line 30"), 0.5);

        // As at every return to the window, of which whoever writes must notice nothing.
        var (refreshes, typed) = (0, "");
        bob.Click("messageInput");
        bob.Clans().OnGuildRefreshed.AddListener(() => refreshes++);
        GameEngine.Module<INetworkModule>().OpenSocket(ERestServiceType.game);
        // Each pass types one more letter until the refresh happens, so that it falls into the
        // middle of the writing. A lost focus or an emptied field would make the two texts differ.
        bob.RunUntil(() =>
        {
            typed += "o";
            bob.Do(new TextTyped("o"));
            return refreshes > 0;
        });
        Assert.Equal(typed, Screen(bob).MessageInput.Value);
        bob.Rest();
        Assert.Equal(place, PlaceOf("line 30"), 0.5);

        Say(bob, "back again");
        // One's own line leads back to the end, even from a place further up.
        bob.RunUntil(() => Lines(bob).Last() == "back again" && Screen(bob).ScrollList.NormalizedPosition.Y < 0.001);
        // Ann has used up her 60 lines with the two floods, 50 and 10. The refused text stays in
        // the field and can be sent later.
        Say(ann, "one too many");
        ann.Expect("Screens/ClanChatScreen/txtTooFast");
        Assert.Equal("one too many", Screen(ann).MessageInput.Value);

        // A zero-width space does not count as white space in .NET, so unlike a line of blanks it
        // gets an answer.
        Say(ann, "\u200B");
        ann.Expect("Screens/ClanChatScreen/txtUnreadable");

        void Flood(int first, int last)
        {
            for (var number = first; number <= last; number++)
            {
                ann.Read(() => ann.Clans().SendGuildMessage($"line {number}"));
            }

            // LastOrDefault allows for a list that is still empty when the first lines are on
            // their way.
            bob.RunUntil(() => Lines(bob).LastOrDefault() == $"line {last}");
            bob.Run(0.1);
        }

        float PlaceOf(string line) => Bubbles(bob).Single(bubble => bubble.MessageText.Value == line).MessageText.Area.Bounds.Center.Y;
    }

    [Fact]
    public void A_check_is_answered_once_for_its_own_text_and_waits_for_a_connection_until_its_time_is_over()
    {
        var game = services.AddPlayerInMenu();
        var results = new List<string>();
        Chat.OnTextValidated.AddListener((text, status) => results.Add($"{text} {status}"));

        // The echo of the first is already on its way, and does not fit the second.
        Chat.ValidateText("given up");
        Chat.CancelValidation();
        Chat.ValidateText("Owls");
        // Asked while "Owls" is still unanswered, so it never gets a result of its own.
        Chat.ValidateText("ignored");
        game.WaitUntil(() => results.Count == 1);
        Chat.ValidateText("Shit Owls");
        game.WaitUntil(() => results.Count == 2);

        game.Proxy.Cut();
        game.WaitUntil(() => !Chat.IsConnected);
        Chat.ValidateText("lost");
        // RunUntil lets the game's time pass, which the timeout needs. WaitUntil only waits for
        // the real answer.
        game.RunUntil(() => results.Count == 3);
        // Asked without a connection as well, but Mend comes before its time is over, so it is
        // sent late and still answered.
        Chat.ValidateText("late");
        game.Proxy.Mend();
        game.Run();
        game.Pass(TimeSpan.FromSeconds(3));
        game.WaitUntil(() => results.Count == 4);

        Assert.Equal(["Owls Valid", "Shit Owls Invalid", "lost Timeout", "late Valid"], results);
    }

    public void Dispose() => services.Dispose();

    private static ClanChatScreenView Screen(RunningGame game) => game.View<ClanChatScreenView>(EScreen.ClanChatScreen);

    private static IEnumerable<ChatMessageItem> Bubbles(RunningGame game) =>
        Screen(game).Bubbles.Object.Children.Select(static child => child.Get<ChatMessageItem>()!);

    private static IEnumerable<string> Lines(RunningGame game) => Bubbles(game).Select(static bubble => bubble.MessageText.Value);

    private static void Say(RunningGame game, string text)
    {
        game.Write("messageInput", text);
        game.Type(Key.Enter);
    }

    private (RunningGame Ann, RunningGame Bob) TwoInTheChat()
    {
        var (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
        ann.Found("Owls");
        bob.Join();
        ann.GoTo(Tab.Chat);
        bob.GoTo(Tab.Chat);
        // Each game has to count both members as online before the first line is said, so that
        // both chats are known to be connected.
        ann.RunUntil(() => ann.Clans().GetOnlineMemberCount() == 2 && bob.Clans().GetOnlineMemberCount() == 2);
        return (ann, bob);
    }
}
