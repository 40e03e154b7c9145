/*
 * Drives a running game by clicks and typed text through founding a clan: the level and gold it
 * takes, the names that are refused, editing, disbanding, and leaving the section and returning.
 * Each test starts its own game or services, so no state passes between tests. One test puts two
 * players on the same services, because a name can be taken only where somebody else already holds
 * it. Clicks only start work, so a test waits with Expect, RunUntil or Rest before it relies on
 * the outcome.
 */
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.TopBar;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Meta.Social.Clans.Founding;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;
using static Fennow.Game.Tests.Meta.Social.Clans.ClanDriver;

namespace Fennow.Game.Tests.Meta.Social.Clans;

/// <summary>One player alone on a host.</summary>
public sealed class FoundingTests
{
    [Fact]
    public void A_new_player_reads_that_there_are_no_clans_and_what_founding_one_takes()
    {
        using var game = RunningGame.InMenu();
        game.Click("rankingButton");
        game.Expect("Screens/LeaderboardPrompt/clans");
        game.Click("closeButton");

        game.OpenClans();
        Assert.True(game.Shows("Screens/ClanSuggestionScreen/noClans"));
        Assert.Equal("Clan|Friends", game.Tabs().Words());
        Assert.True(game.Shows("Create from level 2"));
        game.Click("createButton");
        game.Expect("You can create a clan from level 2.");

        // Level 2 is just enough and 0 gold is not, so the creation prompt now opens and the
        // refusal comes from the price instead of the level.
        game.Give(static player => (player.Level, player.Gold) = (2, 0));
        game.Click("createButton");
        game.Rest();
        game.Tap(game.View<ClanCreationPromptView>(EScreen.ClanCreationPrompt).CreateButton);
        game.Expect("Screens/ShopScreen/txtNotEnoughCoins");
    }

    [Fact]
    public void A_founder_pays_and_finds_every_screen_working_until_the_clan_is_disbanded()
    {
        using var game = RunningGame.InMenu(Settings);
        game.Found("Owls");
        // Under the same Settings a founder who is refused in the name test still has 1500 gold,
        // so 1300 here means that founding cost 200.
        Assert.Equal(1300, GameEngine.Module<IInventoryModule>().SoftCurrency);
        Assert.Contains("Owls", game.View<PlayerInfoAuxiliaryView>(EScreen.PlayerInfoAuxiliary).Words());
        Assert.Equal("Clan|Chat|Friends", game.Tabs().Words());
        Assert.True(game.Shows("Player1001 founded Owls."));
        game.Expect("1 online");
        foreach (var (button, words) in new[] { ("leaderboardButton", "Leader"), ("searchButton", "1/30"), ("chestDetailsButton", "Gold") })
        {
            game.Click(button);
            game.Expect(words);
            game.Click("closeButton");
            game.Rest();
        }

        game.Click("guildDetailButton");
        game.Click("editButton");
        game.Write("guildDescInput", "We hoot.");
        game.Click("browseBannerButton");
        game.Rest();
        // Children counts from 0 and the expected ids from 1, so the choice at index 6 must arrive
        // as BannerId 7.
        game.Tap(game.View<ClanPickerView>(EScreen.ClanBannerPrompt).Choices.Children[6].Get<Button>()!);
        game.Click("browseButton");
        game.Click("Asia");
        Array.ForEach(["minusButton", "plusButton", "previousButton"], game.Click);
        game.Submit("saveButton", "PUT /account/api/guild");
        // All five values sit in one pattern, so the wait ends only when the module holds the
        // whole edit, not a part of it.
        game.RunUntil(() => game.Clans().CurrentGuild is { GuildDesc: "We hoot.", BannerId: 7, Location: 7, MinimumPoints: 100, GuildType: GuildType.PRIVATE });
        game.Rest();
        Assert.True(game.Shows("We hoot.") && !game.Sees(EScreen.ClanCreationPrompt));

        game.Click("editButton");
        game.Click("disbandButton");
        game.Click("dualConfirmButton");
        game.Expect("Screens/ClanInfoPopup/txtDeletedMessage");
        game.Click("Continue");
        game.Rest();
        Assert.True(game.Shows("Screens/ClanSuggestionScreen/noClans") && game.Shows("No clan"));
        // Saving the edit and disbanding must not be tracked as another founding. Single fails on
        // no such line as well as on two.
        Assert.Single(game.Tracked, static line => line.StartsWith("Clan_Created", StringComparison.Ordinal));
    }

    [Fact]
    public void A_name_that_is_short_filtered_or_taken_is_refused_and_markup_stays_plain()
    {
        // Read as markup, the tag would vanish from the text and enlarge the rest ninefold. Kept
        // plain, it shows exactly as typed.
        const string Name = "<size=900%>🦉WWWWWW";
        using var services = new RunningServices(Settings);
        var (ann, bob) = (services.AddPlayerInMenu(), services.AddPlayerInMenu());
        ann.Found(Name);
        Assert.All(ann.Platform.Scenes.FindAll<Text>().Where(static text => text.Value.Contains(Name)), static text => Assert.False(text.HasMarkup));

        bob.OpenClans();
        bob.Click("createButton");
        // This refusal appears inside the prompt, so no popup has to be dismissed before the next
        // name is written.
        bob.Write("guildNameInput", "ab");
        bob.Click("createButton");
        bob.Expect("Screens/ClanCreationPrompt/nameError");

        bob.Write("guildNameInput", "holy shit");
        bob.Click("createButton");
        bob.WaitUntil(() => HubDriver.Screens.IsViewLoaded(EScreen.PopupPrompt));
        bob.Expect("Screens/UsernameSelection/txtErrorGuildNameInappropriate");
        bob.Click("singleConfirmButton");

        // The name is well formed and fails only because ann holds it, so the refusal is the
        // answer to a POST and errors are expected from here on.
        bob.ExpectsErrors = true;
        bob.Write("guildNameInput", Name);
        bob.Submit("createButton", "POST /account/api/guild");
        bob.Expect("Screens/ClanInfoPopup/txtClanNameTakenMessage");
        bob.Click("OK");
        bob.Rest();
        Assert.Equal(1500, bob.Stored.Gold);
        // Assert.All passes on an empty sequence, so this first proves that the name really is on
        // bob's screen.
        Assert.Contains(Name, bob.Texts);
        Assert.All(bob.Platform.Scenes.FindAll<Text>().Where(static text => text.Value.Contains(Name)), static text => Assert.False(text.HasMarkup));
    }

    [Theory]
    [InlineData("Battle")]
    [InlineData("goldAddButton")]
    public void Leaving_the_section_closes_all_of_it_and_its_tab_opens_it_again(string way)
    {
        using var game = RunningGame.InMenu(Settings);
        game.Found("Owls");
        // Friends and Chat are visited so that leaving has to close more than the first tab's
        // screens.
        game.GoTo(Tab.Friends);
        game.GoTo(Tab.Chat);

        game.Click(way);
        game.Rest();

        Assert.DoesNotContain(ClanSection.All.Add(EScreen.ClanNavigationAuxiliary), HubDriver.Screens.IsViewLoaded);
        game.OpenClans();
        // Chat was the last tab in use, yet Toggles[0], the Clan tab, must be on: the section
        // opens afresh and does not resume where it was left.
        Assert.True(game.Shows("Player1001 founded Owls.") && game.Tabs().Toggles[0].ToggledOn);
    }
}
