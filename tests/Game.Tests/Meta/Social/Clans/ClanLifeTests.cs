/*
 * Takes Ann, Bob and sometimes a third player through the life of a clan: searching, founding,
 * applying, promoting, giving cards, winning the weekly chest, quitting and disbanding. All of
 * them share one set of services, so what one does on the screens or through the guild module has
 * to reach the others from there. The tests therefore act in one game and then wait in another
 * with Expect or RunUntil. MakeClan is the usual start and leaves Ann as the leader and Bob as a
 * member, both on the clan's board.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend.Connection;
using Fennow.Game.Match;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Social;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Clans.Board;
using Fennow.Game.Meta.Social.Clans.Founding;
using Fennow.Game.Meta.Social.Clans.Joining;
using Fennow.Game.Meta.Social.Clans.Leaderboards;
using Fennow.Game.Meta.Social.Clans.Requests;
using Fennow.Game.Tests.Meta.Progression;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Hub.Navigation;
using Fennow.Protocol.Backend.Social;
using static Fennow.Game.Tests.Meta.Social.Clans.ClanDriver;

namespace Fennow.Game.Tests.Meta.Social.Clans;

/// <summary>Two players on one host.</summary>
public sealed class ClanLifeTests : IDisposable
{
    private readonly RunningServices services = new(Settings);
    private readonly RunningGame ann;
    private readonly RunningGame bob;

    /// <summary>
    /// The order matters: the first player added gets the id 1001, the second 1002 and a third
    /// 1003, and the tests rely on these in names such as Player1002 and in calls by id.
    /// </summary>
    public ClanLifeTests() => (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());

    [Fact]
    public void Whoever_waits_for_a_first_clan_sees_it_appear()
    {
        bob.OpenClans();
        Assert.True(bob.Shows("Screens/ClanSuggestionScreen/noClans"));
        ann.Found("Owls");
        // Bob does nothing in the meantime, so his screen has to look for clans again by itself.
        bob.RunUntil(() => bob.Shows("Owls"));
    }

    [Fact]
    public void Who_looks_for_a_clan_while_the_host_is_gone_reads_that_it_does_not_answer()
    {
        bob.ExpectsErrors = true;
        bob.Proxy.Cut();
        // The section is opened only once the game itself takes the host for silent. Before that
        // it would just be waiting for an answer.
        bob.RunUntil(InternetConnection.IsHostSilent);
        bob.OpenClans();
        bob.Expect("Screens/PopupPrompt/MessageErrorReachingGameServer");
    }

    [Fact]
    public void Neither_a_failed_search_nor_a_touched_filter_hides_the_first_clan()
    {
        bob.ExpectsErrors = true;
        bob.Proxy.Answer("/guild/search", 500);
        bob.OpenClans();
        bob.Expect(GenericError);
        bob.Click("singleConfirmButton");
        // Leaves time for further searches, which still fail. The message that was closed must not
        // come back with each of them.
        bob.Run(25);
        Assert.False(bob.Shows(GenericError));
        bob.Proxy.Mend();
        bob.Expect("Screens/ClanSuggestionScreen/noClans");

        // Touches the filter while there is still nothing to find. The clan that appears
        // afterwards has to be shown all the same, although it is private.
        bob.Click("advancedSearchToggle");
        bob.Click("nextButton");
        ann.Found("Owls", isPrivate: true);
        bob.Expect("Owls");
    }

    [Fact]
    public void Whoever_founds_the_first_clan_loses_no_letter_while_the_screen_below_looks_for_one()
    {
        bob.OpenClans();
        bob.Click("createButton");
        bob.Click("guildNameInput");
        var field = bob.View<ClanCreationPromptView>(EScreen.ClanCreationPrompt).GuildNameInput;
        bob.ExpectsErrors = true;
        bob.Proxy.Drop("/guild/search");
        var letters = 0;

        // Each pass writes a longer name, "Owls 1", "Owls 2" and so on, and reads it back at once.
        // It goes on until more than three searches were sent, so the writing spans several
        // failures of the screen below.
        bob.RunUntil(() =>
        {
            var name = $"Owls {++letters}";
            bob.Overwrite(name);
            Assert.Equal(name, field.Value);
            return bob.Proxy.Requests.Count(static request => request.EndsWith("/guild/search", StringComparison.Ordinal)) > 3;
        });

        Assert.False(bob.Shows(GenericError));
    }

    [Fact]
    public void An_applicant_is_accepted_promoted_and_kicked_and_sees_it_also_from_the_chat()
    {
        ann.Found("Night Owls", isPrivate: true);
        bob.OpenClans();
        bob.Write("searchInput", "larks");
        bob.Click("searchButton");
        bob.Expect("Screens/ClanSuggestionScreen/noResult");
        // Part of the name is enough, and case does not matter: "OWL" finds "Night Owls".
        bob.Write("searchInput", "OWL");
        bob.Type(Key.Enter);
        bob.Rest();
        var suggestions = bob.View<ClanSuggestionScreenView>(EScreen.ClanSuggestionScreen).Get<ClanSuggestionScreenController>()!;
        bob.ClickAt(suggestions.GetJoinButtonAnchor()!.Bounds.Center);
        bob.Expect("Request sent");

        // Bob waits in another tab, so the acceptance has to reach him away from the list of
        // clans.
        bob.GoTo(Tab.Friends);
        // The 1 after "Clan" is the badge for the one applicant. It is gone again once he has been
        // answered.
        ann.RunUntil(() => ann.Tabs().Words() == "Clan|1|Chat|Friends");
        Assert.Equal("1", HubDriver.Navigation.ClanNotification.Words());
        ann.Click("leaderView");
        ann.Click("acceptButton");
        bob.Enter();
        ann.Expect("Player1002 joined Night Owls.");
        ann.Expect("2 online");
        Assert.Equal("Clan|Chat|Friends", ann.Tabs().Words());
        Assert.False(bob.Board().LeaderView.IsActive);

        bob.GoTo(Tab.Chat);
        bob.Write("messageInput", "Hello owls");
        bob.Click("sendButton");
        ann.GoTo(Tab.Chat);
        ann.Expect("Hello owls");
        // Ann has the chat open, so the new line leaves no badge on its tab.
        Assert.Equal("Clan|Chat|Friends", ann.Tabs().Words());
        ann.GoTo(Tab.Clan);
        ann.Click("guildDetailButton");
        OpenProfileOf(ann, "Player1002");
        ann.RunUntil(() => ann.Shows("Fire Wielder") && ann.Shows("Grumpy Gnome"));
        ann.Click("promoteButton");
        bob.Expect("Screens/ClanInfoPopup/txtPromotedMessage");
        bob.Click("Continue");
        bob.Rest();
        // The promotion brings the leader's controls to a board that is already open, where they
        // were hidden for a plain member.
        Assert.True(bob.Board().LeaderView.IsActive);

        ann.Click("kickButton");
        bob.Expect("Screens/ClanInfoPopup/txtKickedMessage");
        bob.Click("Continue");
        bob.Rest();
        // Without a clan there is nobody to chat with, so that tab disappears at once.
        Assert.Equal("Clan|Friends", bob.Tabs().Words());
        // The removal locks the clan for Bob. A click on the lock tells him why and how long he
        // has to wait.
        bob.Click("lockedView");
        bob.Expect("You were removed from this clan. Ask again in");
        ann.Expect("Player1002 left Night Owls.");
        Assert.True(ann.Shows("1/30"));
    }

    [Fact]
    public void A_refusal_locks_the_row_and_an_acceptance_elsewhere_in_the_menus_is_a_notice()
    {
        var cat = services.AddPlayerInMenu();
        ann.Found("Owls", isPrivate: true);
        foreach (var applicant in new[] { bob, cat })
        {
            applicant.OpenClans();
            applicant.Click("joinButton");
        }

        // Cat leaves the section, so she is told by a passing notice instead of the window with
        // the enter button.
        cat.GoTo(NavigationAuxiliaryController.EMenu.Battle);
        ann.RunUntil(() => ann.Clans().PendingJoinRequestList.Count == 2);
        ann.Click("leaderView");
        // Bob applied first and has the upper row. Once he is refused, the next click on accept
        // meets Cat.
        ann.Click("refuseButton");
        ann.Click("acceptButton");

        // WaitUntil lets no game time pass, so the short-lived notice cannot come and go before it
        // is looked for.
        cat.WaitUntil(() => cat.Clans().CurrentGuild is not null);
        cat.Expect("You are now a member of Owls!");
        cat.RunUntil(() => !cat.Shows("You are now a member"));
        Assert.Contains("Owls", cat.Texts);
        bob.Click("lockedView");
        bob.Expect("Ask again in 10\u00A0min.");
        // Exactly the ten minutes of the lock, after which the button has to return without a new
        // search.
        bob.Pass(TimeSpan.FromMinutes(10));
        bob.RunUntil(() => bob.CanClick("joinButton"));
    }

    [Fact]
    public void Whoever_clicks_two_open_clans_in_a_row_joins_the_first_and_is_told_of_no_request()
    {
        var cat = services.AddPlayerInMenu();
        ann.Found("Owls");
        cat.Found("Larks");
        bob.OpenClans();
        // Both places are noted before the first click, because the answer to it may change the
        // list.
        var places = bob.Platform.Scenes.FindAll<ClanJoinOption>().ConvertAll(static option => option.JoinButton.Area.Bounds.Center);
        Assert.Equal(2, places.Count);

        places.ForEach(bob.ClickAt);
        bob.RunUntil(() =>
        {
            // Checked in every pass, since a wrong notice could show for a moment and be gone by
            // the end.
            Assert.False(bob.Shows("Request sent"));
            return bob.Clans().CurrentGuild is not null;
        });

        bob.Enter();
    }

    [Fact]
    public void A_request_is_filled_by_gifts_that_pay_and_a_new_one_has_to_wait()
    {
        var card = PlayerModules.FireBall.Number();
        // Four cards are just enough for the whole request, and the experience is so close to the
        // next level that the first gift reaches it.
        bob.Give(player => (player.Card(card)!.count, player.Experience) = (4, 45));
        MakeClan();
        ann.Click("cardRequestButton");
        ann.Rest();
        // No card has been chosen yet, so there is nothing to send.
        Assert.False(ann.View<ClanCardRequestPromptView>(EScreen.ClanCardRequestPrompt).SendButton.Interactable);
        bob.GoTo(Tab.Chat);
        AskForFirstCard(ann);
        ann.Expect("You ask for");

        bob.GoTo(Tab.Clan);
        bob.Expect("Player1001 asks for");
        bob.Click("giveButton");
        // The new level covers the board with a prompt, which has to be closed before the other
        // gifts can be clicked.
        bob.RunUntil(() => bob.Sees(EScreen.LevelUpPrompt));
        bob.Click("continueButton");
        bob.RunUntil(() => bob.CanClick("giveButton"));
        // The place is read once, so that the three clicks follow each other without waiting for
        // an answer. With the first gift they make the four that were asked for.
        var give = bob.Read(() => bob.Platform.Scenes.FindAll<CardRequestEventItem>().Single().GiveButton.Area.Bounds.Center);
        for (var click = 0; click < 3; click++)
        {
            bob.ClickAt(give);
        }

        ann.WaitUntil(() => ann.Clans().GetCardRequest(1001)?.QuantityReceived == 4);
        ann.Expect("You got every");
        bob.Expect("Player1001 got every");
        bob.RunUntil(() => !bob.Shows("Player1001 got every"));
        // Ann owned one card and received four.
        Assert.Equal(5, ann.Read(() => PlayerModules.Inventory.GetCard(card)!.count));
        // Bob has given his four cards away. His gold has risen from the 1500 of the settings to
        // 1600, and he has gained one level.
        Assert.Equal((0, 1600, 2), (bob.Stored.Card(card)!.count, bob.Stored.Gold, bob.Stored.Level));
        bob.AssertInStep();
        // The rise in level is tracked once, however many gifts and answers came after it.
        Assert.Single(bob.Tracked, static line => line.StartsWith("Level_Up", StringComparison.Ordinal));

        ann.Click("cardRequestButton");
        ann.Rest();
        Assert.False(ann.View<ClanCardRequestCurrentPromptView>(EScreen.ClanCardRequestCurrentPrompt).NewButton.Interactable);
        // The wait for a new request is over after eight hours. The old one is still there, so
        // sending asks whether to replace it.
        ann.Pass(TimeSpan.FromHours(8));
        ann.Click("newButton");
        AskForFirstCard(ann);
        ann.Click("Replace");
        bob.Expect("0/4");
        // Bob gave his last card before, so the new request finds him with none.
        Assert.True(bob.Shows("You have 0"));
    }

    [Fact]
    public void A_gift_beyond_those_of_a_day_is_explained()
    {
        // The count belongs to a day, so the day has to be set to today for the thousand gifts to
        // stand against Bob.
        bob.Give(player => (player.Trades.GiftDay, player.Trades.Gifts) = (services.Host.Services.Clock.Today, 1000));
        MakeClan();
        ann.Click("cardRequestButton");
        AskForFirstCard(ann);

        bob.ExpectsErrors = true;
        bob.Click("giveButton");

        bob.Expect("Screens/ClanInfoPopup/txtNoMoreGifts");
    }

    [Fact]
    public void An_officer_knows_the_applicants_who_wait_and_none_who_was_answered_while_he_was_a_plain_member()
    {
        var cat = services.AddPlayerInMenu();
        MakeClan();
        ann.Run();
        ann.Clans().UpdateGuild(new GuildDto { icon = 1, location = 1, type = GuildType.PRIVATE });
        ann.RunUntil(() => ann.Clans().CurrentGuild!.GuildType == GuildType.PRIVATE);
        cat.OpenClans();
        // Cat applies while Bob is a plain member, who is not told of applicants. He can know her
        // only from what his promotion brings.
        cat.Click("joinButton");
        cat.Expect("Request sent");

        MakeBob(GuildRank.OFFICER);
        bob.RunUntil(() => bob.Tabs().Words() == "Clan|1|Chat|Friends");
        MakeBob(GuildRank.MEMBER);
        ann.Run();
        // Answers Cat while Bob is a member again and hears nothing of it, so a list kept from his
        // time as an officer would still contain her.
        ann.Clans().AnswerJoinRequest(1003, accepted: false);
        ann.RunUntil(() => ann.Clans().PendingJoinRequestList.Count == 0);
        MakeBob(GuildRank.OFFICER);

        Assert.Empty(bob.Clans().PendingJoinRequestList);

        void MakeBob(GuildRank rank)
        {
            ann.Run();
            ann.Clans().UpdateMemberRank(ann.Clans().GetGuildMember(1002)!, rank);
            // The click waits for the notice of the new rank, so Bob's game knows of it before the
            // next step begins.
            bob.Click("Continue");
        }
    }

    [Fact]
    public void The_chest_is_won_stays_until_it_is_opened_and_the_next_week_begins_anew()
    {
        MakeClan();
        // Locked for Bob, who has only just joined and does not count before the next day. Ann's
        // victories count at once.
        Assert.Equal(EWeeklyObjectiveState.Locked, bob.Board().Objective.State);
        ann.Beat(bob);
        // One victory brings 30 trophies, so the objective of 60 is reached with the second.
        bob.RunUntil(() => bob.Clans().CurrentGuild!.Trophies == 30);
        ann.Expect("30/60");
        ann.Beat(bob);
        ann.RunUntil(() => ann.Board().Objective.State == EWeeklyObjectiveState.Chest);

        // Reports the same 60 trophies once more after the chest has been won. The chest must
        // still be there to open.
        ann.Push(new GuildObjectiveUpdatedDto { trophies = 60 });
        var gold = ann.Stored.Gold;
        ann.Click("chestButton");
        ann.TakeLoot();
        Assert.True(ann.Stored.Gold > gold && ann.Shows("Screens/ClanMessageBoardScreen/objectiveCompleted"));

        ann.Click("guildDetailButton");
        ann.RunUntil(() => ann.Platform.Scenes.FindAll<PlayerRow>().Any(static row => row.Words() == "1|Player1001|Leader|Online|60"));
        ann.Click("closeButton");
        ann.Click("leaderboardButton");
        ann.Click("rankButton");
        ann.Run();
        Assert.StartsWith("1|Player1001|Leader|60|2|Player1002|0", ann.View<ClanLeaderboardScreenView>(EScreen.ClanLeaderboardScreen).MemberRows.Words());

        // Seven days cross the beginning of a week from whatever weekday the test starts on, and
        // both boards have to return to 0 by themselves.
        ann.Pass(TimeSpan.FromDays(7));
        ann.Expect("0/60");
        bob.Expect("0/60");
    }

    [Fact]
    public void A_quit_that_fails_is_told_and_covers_nothing_and_the_next_one_leads_out()
    {
        MakeClan();
        bob.ExpectsErrors = true;
        bob.Proxy.Answer("/guild/quit", 500);
        Quit();
        bob.Expect(GenericError);
        bob.Click("OK");
        // The details from which Bob tried to quit are still open and can be used, so the failure
        // has left nothing lying over them.
        bob.Click("closeButton");

        bob.Proxy.Mend();
        Quit();
        bob.Expect("Screens/ClanInfoPopup/txtLeftMessage");
        bob.Click("Continue");
        ann.Expect("Player1002 left Owls.");

        // Who left of his own accord may come back at once, unlike somebody who was removed. Here
        // the first attempt fails and the second has to work from the same button.
        bob.Proxy.Answer("/guild/join", 500);
        bob.Click("joinButton");
        bob.Expect(GenericError);
        bob.Click("OK");
        bob.Proxy.Mend();
        bob.Click("joinButton");
        bob.Enter();

        void Quit()
        {
            bob.Click("guildDetailButton");
            bob.Click("leaveButton");
            bob.Click("dualConfirmButton");
        }
    }

    [Fact]
    public void What_happens_while_the_line_is_cut_is_there_once_when_it_is_back()
    {
        var cat = services.AddPlayerInMenu();
        MakeClan();
        bob.ExpectsErrors = true;
        // Said before the cut and already known to Bob, so it would appear twice if the
        // conversation were added to what he has.
        ann.Read(() => ann.Clans().SendGuildMessage("before"));
        bob.RunUntil(() => bob.Clans().GuildConversation.Count == 1);

        bob.Click("cardRequestButton");
        AskForFirstCard(bob);
        bob.Expect("0/4");

        bob.Proxy.Cut();
        // While Bob hears nothing, a member joins, a card is given and a line is said: one change
        // for each kind of content that has to be caught up with.
        cat.Join();
        ann.Click("giveButton");
        ann.Expect("1/4");
        ann.Read(() => ann.Clans().SendGuildMessage("meanwhile"));
        bob.Proxy.Mend();

        // Each part arrives by its own way, so the wait covers the gift, the conversation, the
        // finished refresh and the count of members online, which includes Bob himself.
        bob.RunUntil(() => bob.Shows("1/4") && bob.Clans() is { GuildConversation.Count: > 1, RefreshNeeded: false } && bob.Shows("3 online"));
        bob.Rest();
        Assert.Equal(["before", "meanwhile"], bob.Clans().GuildConversation.Select(static line => line.Message));
        // Events that Bob already had would raise the count above four if the refresh added them
        // again.
        Assert.Equal(4, bob.Clans().GuildEvents.Count);
        Assert.Single(bob.Texts, "Player1003 joined Owls.");
        Assert.Single(bob.Texts, "You ask for");
        bob.AssertInStep();
    }

    [Fact]
    public void The_menus_lead_out_of_every_tab_and_close_what_was_behind_it()
    {
        MakeClan();
        foreach (var tab in Enum.GetValues<Tab>())
        {
            // Each round ends in the battle menu, so the section has to be opened anew for the
            // next tab.
            bob.OpenClans();
            bob.GoTo(tab);
            bob.GoTo(NavigationAuxiliaryController.EMenu.Battle);
            // Asks whether the screens are loaded, not whether they can be seen, so one that is
            // merely hidden fails too.
            Assert.DoesNotContain(ClanSection.All, screen => bob.Read(() => HubDriver.Screens.IsViewLoaded(screen)));
        }
    }

    [Fact]
    public void A_disbanding_reaches_a_member_among_friends_who_finds_the_suggestions_behind_the_clan_tab()
    {
        MakeClan();
        bob.GoTo(Tab.Friends);
        ann.Run();
        ann.Clans().DeleteGuild();

        bob.Expect("Screens/ClanInfoPopup/txtDeletedMessage");
        bob.Click("Continue");
        bob.Rest();
        // The notice leaves Bob among his friends. Only the clan tab behind it has changed, from
        // the board to the suggestions.
        Assert.True(bob.Sees(EScreen.ClanFriendsScreen));
        bob.GoTo(Tab.Clan);
        Assert.True(bob.Shows("Screens/ClanSuggestionScreen/noClans"));
    }

    [Fact]
    public void A_notice_that_comes_during_a_match_is_never_shown()
    {
        MakeClan();
        bob.GoTo(NavigationAuxiliaryController.EMenu.Deck);
        // Setting the flag is enough to make the game believe that it is in a match, without
        // playing one.
        bob.Read(() => GamePlayEngine.IsInGame = true);
        ann.Run();
        ann.Clans().UpdateMemberRank(ann.Clans().GetGuildMember(1002)!, GuildRank.OFFICER);
        // The new rank itself takes effect during the match. Only its notice is left out, and it
        // is not made up for afterwards.
        bob.RunUntil(() => bob.Clans().CurrentMember!.Rank == GuildRank.OFFICER);
        bob.Read(() => GamePlayEngine.IsInGame = false);
        bob.GoTo(NavigationAuxiliaryController.EMenu.Battle);
        Assert.False(bob.Shows("Screens/ClanInfoPopup/txtPromotedMessage"));

        ann.Run();
        // A later notice does appear, which shows that the match silenced only what came while it
        // lasted.
        ann.Clans().KickMember(ann.Clans().GetGuildMember(1002)!);
        bob.RunUntil(() => bob.Shows("Screens/ClanInfoPopup/txtKickedMessage"));
    }

    public void Dispose() => services.Dispose();

    private static void OpenProfileOf(RunningGame game, string name)
    {
        game.Rest();
        // Single fails if the row is missing or there are two, so the list has to be complete,
        // which the rest above allows for.
        game.Tap(game.Platform.Scenes.FindAll<PlayerRow>().Single(row => row.NameText.Value == name));
    }

    /// <summary>
    /// Expects the prompt to be open or opening. The controller tells where a card can be chosen,
    /// so no test depends on which card comes first.
    /// </summary>
    private static void AskForFirstCard(RunningGame game)
    {
        game.Rest();
        var prompt = game.View<ClanCardRequestPromptView>(EScreen.ClanCardRequestPrompt);
        game.ClickAt(prompt.Get<ClanCardRequestPromptController>()!.GetCardSelectAnchor()!.Bounds.Center);
        game.Click("sendButton");
    }

    private void MakeClan()
    {
        ann.Found("Owls");
        bob.Join();
    }
}
