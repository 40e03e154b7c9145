/*
 * Runs several players against shared services and checks friendships and profiles from both
 * sides. What one player does is awaited on the other's screen or in the other's friend module,
 * since it arrives there only after a round trip. Players are numbered in the order they are
 * added, 1001 first, and the tests rely on those ids and on names such as Player1002. AmongFriends
 * brings a player to the friends tab, and Options reopens a profile to read which steps it offers.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Meta.Social.Profile;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;
using static Fennow.Game.Tests.Meta.Social.Clans.ClanDriver;
using static Fennow.Game.Tests.UI.Hub.HubDriver;

namespace Fennow.Game.Tests.Meta.Social;

public sealed class FriendTests : IDisposable
{
    private readonly RunningServices services = new(Settings);

    [Fact]
    public void Two_players_become_friends_by_name_see_who_is_online_and_part()
    {
        var (ann, bob) = (AmongFriends(), AmongFriends());
        Assert.True(ann.Shows("Screens/ClanFriendsScreen/noFriendsTitle"));

        // Asking for an unknown name fails on purpose, so errors must be allowed before the first
        // Ask.
        ann.ExpectsErrors = true;
        ann.Click("inviteButton");
        Ask(ann, "Nobody");
        ann.Expect("Nobody is called Nobody.");
        ann.Click("OK");
        // The lower-case spelling must still find Player1002. The prompt is not reopened, which
        // shows that it outlived the first failure.
        Ask(ann, "player1002");
        ann.Expect("Screens/ClanFriendRequestSentPrompt/txtRequestSent");
        bob.Expect("Screens/ClanFriendsScreen/onlyRequests");
        bob.Click("friendRequestButton");
        bob.Click("acceptButton");
        bob.Expect("1/1 online");
        ann.Expect("1/1 online");
        Assert.Equal((false, false), (ann.Sees(EScreen.ClanAddFriendUsernamePrompt), Friends(bob).PendingFriendRequests.Any()));
        Assert.Contains("Clan_Friend_Request_Accepted", bob.Tracked);

        // Losing bob's connection shows on both sides: ann sees him go offline, and bob no longer
        // counts anyone as online.
        bob.Proxy.Cut();
        ann.Expect("0/1 online");
        bob.Expect("0/1 online");
        bob.Proxy.Mend();
        ann.Expect("1/1 online");

        // A row is hit at the centre of its name, and Single makes sure that there is just one
        // friend to hit.
        ann.ClickAt(ann.Platform.Scenes.FindAll<PlayerRow>().Single().NameText.Area.Bounds.Center);
        ann.Click("removeFriendButton");
        ann.Expect("Screens/PlayerProfilePrompt/addFriend");
        bob.Expect("Screens/ClanFriendsScreen/noFriendsTitle");

        // Now each asks the other, which leaves no request behind.
        ann.Click("addFriendButton");
        ann.Expect("Screens/PlayerProfilePrompt/pending");
        bob.Click("inviteButton");
        Ask(bob, "Player1001");
        // Bob's request meets the one ann has pending, so they become friends without anybody
        // accepting. Her open profile prompt changes by itself.
        ann.Expect("Screens/PlayerProfilePrompt/removeFriend");
        bob.RunUntil(() => Friends(bob) is { FriendList.Count: 1, PendingFriendRequests.Count: 0 });
        Assert.Null(Friends(ann).GetAwaitingFriendRequest(1002));
    }

    [Fact]
    public void Requests_are_answered_one_by_one_and_a_failed_answer_or_refresh_loses_nobody()
    {
        var ann = AmongFriends();
        RunningGame[] others = [services.AddPlayerInMenu(), services.AddPlayerInMenu(), services.AddPlayerInMenu()];
        foreach (var (index, other) in others.Index())
        {
            other.Run();
            Friends(other).SendFriendRequest(1001);
            // Waiting for request number index + 1 before the next player sends fixes the order in
            // which ann has them: 1002, 1003, 1004.
            ann.RunUntil(() => Friends(ann).PendingFriendRequests.Count > index);
        }

        ann.Click("friendRequestButton");
        ann.Click("acceptButton");
        // The count must rise before the next click, so that each click answers a different
        // request.
        ann.RunUntil(() => Friends(ann).FriendList.Count == 1);
        ann.Click("acceptButton");
        ann.RunUntil(() => Friends(ann).FriendList.Count == 2);
        ann.ExpectsErrors = true;
        // From here both the refusal and the refresh below fail, and neither may drop a friend or
        // the open request.
        ann.Proxy.Answer("/friends", 500);
        ann.Click("refuseButton");
        ann.Expect(GenericError);
        ann.Click("OK");
        ann.Rest();
        Assert.False(ann.Sees(EScreen.ClanFriendRequestPendingPrompt));

        ann.Await(Friends(ann).RefreshFriend());
        // Player1004 is the one still pending: the failed refusal did not remove the request, and
        // the failed refresh kept both lists.
        Assert.Equal(("Player1002 Player1003", 1, true), (Rows(ann), Friends(ann).PendingFriendRequests.Count, Friends(ann).RefreshNeeded));
        ann.Click("filterButton");
        Assert.Equal("Player1003 Player1002", Rows(ann));

        ann.Proxy.Mend();
        // Leaving the tab and coming back is what triggers the refresh that was still needed.
        ann.GoTo(Tab.Clan);
        ann.GoTo(Tab.Friends);
        ann.RunUntil(() => !Friends(ann).RefreshNeeded && ann.Shows("2/2 online"));
        ann.Click("friendRequestButton");
        ann.Click("refuseButton");
        // The refusal has to reach both ends: ann's pending list and the awaiting request of
        // Player1004, who is others[2].
        ann.RunUntil(() => Friends(others[2]).GetAwaitingFriendRequest(1001) is null && Friends(ann).PendingFriendRequests.Count == 0);
    }

    [Fact]
    public void A_profile_shows_the_other_players_record_and_levels_and_what_the_own_rank_allows()
    {
        var (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
        // These values feed the texts checked below: 1 win in 8 matches is 12.5 percent and shows
        // as 12%, experience 30 shows as 30/100, and the card as Level 3.
        bob.Give(player =>
        {
            (player.Matches.Wins, player.Matches.Losses, player.Level, player.Experience) = (1, 7, 4, 30);
            player.Card(player.Presets[0].cards[0].cardId)!.currentLevel = 3;
        });
        ann.Found("Owls");
        bob.Join();
        // Ann's game has to know bob as a member first, or his profile could not offer her the
        // clan steps.
        ann.RunUntil(() => ann.Clans().GetGuildMember(1002) is not null);

        // The own profile offers nothing, a plain member can only befriend the leader, and the
        // leader can also promote or kick a member.
        Assert.Equal("", Options(ann, 1001));
        Assert.Equal("Add as friend", Options(bob, 1001));
        Assert.Equal("Add as friend|Promote (0/5)|Kick out", Options(ann, 1002));
        Assert.All(["Owls", "12%", "30/100", "Level 3"], text => Assert.True(ann.Shows(text), text));
        (string Button, EScreen Prompt)[] details =
        [
            ("heroButton", EScreen.DeckBuildingHeroLorePrompt), ("ability2Button", EScreen.DeckBuildingAbilityDetailsPrompt),
            ("hireling1Button", EScreen.DeckBuildingHirelingDetailsPrompt), ("spell1Button", EScreen.DeckBuildingSpellDetailsPrompt),
        ];
        foreach (var (button, prompt) in details)
        {
            ann.Click(button);
            ann.RunUntil(() => ann.Sees(prompt));
            Close(ann, prompt);
        }

        ann.ExpectsErrors = true;
        ann.Proxy.Answer("/guild/user", 500);
        ann.Click("promoteButton");
        ann.Expect(GenericError);
        ann.Click("OK");
        ann.Proxy.Mend();
        // The same button works again after the failure, so the failed attempt changed neither the
        // rank nor the offer.
        ann.Click("promoteButton");
        ann.Expect("Screens/PlayerProfilePrompt/demote");
        bob.RunUntil(() => bob.Clans().CurrentMember?.Rank == GuildRank.OFFICER);
        // Bob still has ann's profile open. Becoming an officer must not let him kick the leader.
        Assert.False(bob.Shows("Screens/PlayerProfilePrompt/kick"));
        ann.Click("demoteButton");
        ann.Expect("Promote (0/5)");
        ann.Click("kickButton");
        ann.RunUntil(() => !ann.Shows("Screens/PlayerProfilePrompt/kick"));
        ann.Rest();

        ann.Proxy.Drop("/stats");
        // A player outside the clan would normally get "Add as friend", so the empty result shows
        // that a profile whose stats fail to load offers no steps.
        Assert.Equal("", Options(ann, 1002));
        Assert.True(ann.Shows(GenericError));
    }

    public void Dispose() => services.Dispose();

    /// <summary>
    /// GameEngine.Module is static while several games run here, so the module is fetched through
    /// the Read of the game that is meant.
    /// </summary>
    private static IFriendModule Friends(RunningGame game) => game.Read(GameEngine.Module<IFriendModule>);

    private static string Rows(RunningGame game) =>
        string.Join(' ', game.View<ClanFriendsScreenView>(EScreen.ClanFriendsScreen).Friends.Items.Cast<PlayerRowData>().Select(static row => row.Name));

    private static void Ask(RunningGame game, string name)
    {
        game.Write("nameInput", name);
        game.Click("sendButton");
    }

    /// <summary>
    /// Does nothing when the prompt is not open, which lets Options call it every time. The first
    /// Rest lets a running transition end before Sees is asked.
    /// </summary>
    private static void Close(RunningGame game, EScreen prompt)
    {
        game.Rest();
        if (game.Sees(prompt))
        {
            Screens.CloseView(prompt);
            game.Rest();
        }
    }

    /// <summary>Opens a profile, and tells the steps that it offers.</summary>
    private static string Options(RunningGame game, long player)
    {
        Close(game, EScreen.PlayerProfilePrompt);
        Screens.ShowView(EScreen.PlayerProfilePrompt, EViewLayer.Prompt, new PlayerProfilePromptControllerInfo(player, "Somebody"));
        game.Rest();
        string[] steps = ["Kick out", "Promote", "Demote", "Add as friend", "End friendship"];
        // Texts are matched by their beginning, so "Promote (0/5)" counts as "Promote". The result
        // follows the order of the texts on screen, not that of steps, and is empty when nothing
        // is offered.
        return string.Join('|', game.Texts.Where(text => steps.Any(text.StartsWith)));
    }

    private RunningGame AmongFriends()
    {
        var game = services.AddPlayerInMenu();
        game.OpenClans();
        game.GoTo(Tab.Friends);
        return game;
    }
}
