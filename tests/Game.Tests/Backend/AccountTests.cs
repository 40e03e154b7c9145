/*
 * Runs the whole game against real services in the same test and checks which user a login ends
 * with. Three things can point to a user: the account file of this machine, the social provider
 * and the games provider. The tests set these through the names in providers and by emptying or
 * deleting the file, then restart the game and read the account module. New users are numbered
 * from 1001, so an id of 1002 shows that a second user was made. Faults come from the proxy, which
 * drops or replaces answers until Mend is called.
 */
using Fennow.Engine.Input;
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Tests.Meta;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Account;
using static Fennow.Game.Tests.Meta.PlayerModules;

namespace Fennow.Game.Tests.Backend;

/// <summary>The login against the running services.</summary>
public sealed class AccountTests : IDisposable
{
    private const string Choice = "Screens/SelectAccountPrompt/title";
    private const string Retry = "General/Boot/retry";

    /// <summary>
    /// The game gets this same object, so setting a Name here signs the player in at that provider,
    /// and null signs the player out.
    /// </summary>
    private readonly TestProviders providers = new();
    private readonly RunningGame game;

    public AccountTests() => game = new RunningGame(providers: providers);

    /// <summary>
    /// Asked for anew on each use, so that no test holds on to a module from before a Restart.
    /// </summary>
    private static IAccountModule Account => GameEngine.Module<IAccountModule>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_start_creates_an_account_the_second_finds_it_and_a_lost_file_starts_as_new()
    {
        game.RunToMenu();
        Assert.Equal((1001, "Player1001", "tier1"), (Account.UserId, Account.UserName, Account.GameCurrentTier.ToString()));
        Account.AppRated = true;
        Account.SaveWelcomePromptDisplayed();

        game.Restart();
        Assert.Equal((1001, true, true), (Account.UserId, Account.AppRated, Account.HasWelcomePromptDisplayed));

        // Without the file and without a provider nothing leads back to 1001, so the host makes
        // the next user.
        LoseAccountFile();
        game.Restart();
        Assert.Equal((1002, false), (Account.UserId, Account.HasWelcomePromptDisplayed));
    }

    [Fact]
    public void An_account_file_that_is_emptied_again_and_again_still_leads_to_the_same_player()
    {
        game.RunToMenu();
        game.Give(player => player.Gold = 777);
        game.ExpectsErrors = true;

        // The account is kept in a file and an .old copy. Emptying one leaves the other to log in
        // with, and the start must also repair the emptied one: otherwise the next round, which
        // empties the other, would lose the player.
        foreach (var version in new[] { "", ".old", "" })
        {
            // The name must end with the key, so the .old copy does not match in the rounds
            // without a suffix. Single also fails if one of the two files is missing.
            File.WriteAllText(AccountFiles().Single(file => file.EndsWith(AccountModule.LOCAL_ACCOUNT_KEY + version, StringComparison.Ordinal)), "");
            game.Restart();
            Assert.Equal((1001, 777), (Account.UserId, game.Stored.Gold));
        }
    }

    [Fact]
    public void A_player_whom_the_host_forgets_for_a_while_is_back_when_its_accounts_are()
    {
        game.RunToMenu();
        game.Give(player => player.Gold = 777);

        // The rows are moved to a second table, so the host no longer knows 1001 and makes 1002.
        // The second restart must find 1002 again and not make a third user.
        ChangeAtHost("CREATE TABLE away AS SELECT * FROM accounts; DELETE FROM accounts");
        game.Restart();
        game.Restart();
        Assert.Equal(1002, Account.UserId);

        // The host knows both now, and the older one counts, also at the start after this one.
        ChangeAtHost("INSERT INTO accounts SELECT * FROM away");
        game.Restart();
        game.Restart();
        Assert.Equal((1001, 777), (Account.UserId, game.Stored.Gold));

        // Blocks until the change is made, so that the restart after it sees the new rows.
        // Task.Run keeps the awaited work off the context of the blocked test thread.
        void ChangeAtHost(string sql) =>
            Task.Run(() => game.Services.Host.Database.ChangeAsync<object>(state => new(state.Execute(sql)))).GetAwaiter().GetResult();
    }

    [Fact]
    public void Of_very_many_replaced_ids_the_oldest_and_the_newest_are_offered()
    {
        var data = new AccountInfoData { gameAccountId = "0" };

        // With the first id, 0, there are now 100. Offered are 0 to 15 and 84 to 99, 32 in all,
        // and the last of them is the id in use.
        Enumerable.Range(1, 99).ToList().ForEach(id => data.ReplaceId($"{id}", isChosen: false));

        Assert.Equal(Enumerable.Range(0, 16).Concat(Enumerable.Range(84, 16)), data.IdsToOffer().Select(int.Parse));
    }

    [Theory]
    [InlineData("POST /account/api/account/all")]
    [InlineData("GET /game/api/stats/trophies")]
    public void A_login_that_fails_is_offered_again_and_makes_one_user(string route)
    {
        game.ExpectsErrors = true;
        game.Proxy.Drop(route);
        game.RunUntil(() => game.Shows("General/Boot/error_init_title"));

        // The route has to work again before the retry. The failed login may already have made the
        // user, and a retry that made another would end with 1002.
        game.Proxy.Mend();
        game.Click(Retry);
        game.RunToMenu();

        Assert.Equal(1001, Account.UserId);
    }

    [Theory]
    [InlineData("first", 1001, true)]
    [InlineData("second", 1002, false)]
    public void Accounts_of_two_users_lead_to_the_choice_for_which_the_player_may_take_time(string button, int user, bool staysSignedIn)
    {
        MakeTwoUsers();
        // The start cannot reach the menu here, because it waits for the choice.
        game.Restart(toMenu: false);
        game.RunUntil(() => game.Shows(Choice) && game.Shows("Player1001") && game.Shows("Player1002"));

        game.Run(1);
        // Neither Escape nor five minutes of waiting may close the prompt or choose for the
        // player.
        game.Do(new KeyPressed(Key.Escape));
        game.Pass(TimeSpan.FromMinutes(5));
        game.Click(button);
        game.RunToMenu();

        Assert.Equal(user, Account.UserId);
        // The social account belongs to 1001. Whoever chooses 1002 is signed out of it, or the
        // next start would ask again.
        Assert.Equal(staysSignedIn, GameEngine.Module<ISocialModule>().SocialSetting<FacebookSetting>()!.AccessToken.Length > 0);

        // The account that was not chosen is kept, and must not come back by itself.
        providers.Social.Name = providers.Games.Name = null;
        game.Restart();
        Assert.Equal(user, Account.UserId);
    }

    [Fact]
    public void A_login_that_is_stopped_takes_its_choice_away_and_the_retry_asks_again()
    {
        MakeTwoUsers();
        game.ExpectsErrors = true;
        game.Restart(toMenu: false);
        game.RunUntil(() => game.Shows(Choice));
        game.Run(1);

        // Stops the login while the prompt is open. The prompt must go too, since an old one could
        // still answer for a login that is over.
        Account.ForceKillInitialize();
        game.RunUntil(() => !game.Shows(Choice));
        game.Click(Retry);
        game.Click("first");
        game.RunToMenu();

        Assert.Equal(1001, Account.UserId);
        Assert.False(game.Shows(Choice));
    }

    [Fact]
    public void A_choice_that_cannot_be_loaded_ends_in_the_retry_and_is_not_made_for_the_player()
    {
        MakeTwoUsers();
        game.Restart(toMenu: false);
        // Taken away before the start gets as far as the prompt. The returned action makes it
        // loadable again.
        var bringBack = game.Lose(EScreen.SelectAccountPrompt);
        game.RunUntil(() => game.Shows(Retry));
        // Zero means that nobody is logged in: the failure must not fall back to one of the two
        // users.
        Assert.Equal(0, Account.UserId);

        bringBack();
        game.Click(Retry);
        game.Click("second");
        game.RunToMenu();

        Assert.Equal(1002, Account.UserId);
    }

    [Fact]
    public void Two_providers_that_agree_outweigh_the_guest_of_this_machine()
    {
        (providers.Games.Name, providers.Social.Name) = ("ann", "ann");
        game.RunToMenu();
        (providers.Games.Name, providers.Social.Name) = (null, null);
        LoseAccountFile();
        game.Restart();
        // With no file and no names the machine gets a guest of its own, 1002, which its new file
        // now remembers.
        Assert.Equal(1002, Account.UserId);

        (providers.Games.Name, providers.Social.Name) = ("ann", "ann");
        game.Restart();

        // The file says 1002 and both providers say 1001, so 1001 is taken without a prompt;
        // RunToMenu would not get past one.
        Assert.Equal(1001, Account.UserId);
    }

    [Fact]
    public void A_link_brings_its_reward_and_finds_the_user_again_on_another_machine()
    {
        game.RunToMenu();

        game.Await(Account.LinkAccount("FACEBOOK", "token of ann"));

        Assert.Equal(50 + 50, GameEngine.Module<IInventoryModule>().HardCurrency);
        providers.Social.Name = "ann";
        // A machine without the file stands for another one; only the link can lead to 1001 now.
        LoseAccountFile();
        game.Restart();
        Assert.Equal(1001, Account.UserId);
    }

    [Fact]
    public void Linking_the_account_of_another_user_leads_to_the_choice_and_reloads_until_it_works()
    {
        providers.Social.Name = "ann";
        game.RunToMenu();
        // Gives 1001 a state unlike that of a new player in many modules at once, so that
        // AssertInStep notices one that still holds the data of 1002 after the switch.
        game.Give(player =>
        {
            (player.Gold, player.Level, player.Orbs, player.Onboarding.Step) = (77, 3, 4, (int)ETutorialMainStep.Training_End);
            player.Card(SunBolt.Number())!.currentLevel = 2;
            player.Heroes.Add(Vorira.Number());
            player.Abilities[0].learnedSkills = [.. player.Abilities[0].learnedSkills, 3];
            player.Presets.ForEach(preset => preset.selected = preset.presetIndex == 2);
            player.Shop.Deals[0].remainingQuantity = 0;
        });
        game.Finish(Chests.StartChest(0));
        providers.Social.Name = null;
        LoseAccountFile();
        game.Restart();
        game.ExpectsErrors = true;
        // Lets one module fail while the game reloads for the chosen user, which brings up the
        // error popup.
        game.Proxy.Answer("/chest/status", 500);

        providers.Social.Name = "ann";
        game.Await(GameEngine.Module<ISocialModule>().Login<FacebookSetting>());
        // Not awaited yet, because the link only ends after the choice and the popup have been
        // answered below.
        var link = Account.LinkAccount("FACEBOOK", "token of ann");
        // Here the current user, 1002, comes first, so the second button is 1001, unlike after
        // MakeTwoUsers.
        game.Click("second");
        game.RunUntil(() => game.Shows("Screens/PopupPrompt/TitleInitModuleError"));
        game.Proxy.Mend();
        game.Click("Screens/PopupPrompt/ButtonInitModuleError");
        game.Await(link);

        Assert.Equal((1001, EChestState.Unlocking), (Account.UserId, Chests.GetChestState(0)));
        game.AssertInStep();
    }

    [Fact]
    public void Statistics_come_for_any_user_and_nothing_for_an_unknown_one()
    {
        game.RunToMenu();
        game.ExpectsErrors = true;
        List<GetAccountStatResponse?> answers = [];

        game.Await(Account.GetUserStats(1001, answers.Add));
        game.Await(Account.GetUserStats(77777, answers.Add));

        // The callback must also be called for the unknown user, with null; otherwise the list
        // would have one entry only.
        Assert.Equal([1, null], answers.Select(stats => stats?.userProgression?.level));
    }

    /// <summary>
    /// Three kinds of bad answer: JSON that breaks off, a page that is not JSON, and a proper
    /// error. Each repeats a secret in place of ECHO, as a server or proxy may do.
    /// </summary>
    [Theory]
    [InlineData(200, """{"token":"ECHO","user":"ECHO""")]
    [InlineData(500, "<html>The proxy could not handle ECHO</html>")]
    [InlineData(404, """{"type":"ErrorInfo","payload":{"httpStatus":404,"errorCode":"NOT_FOUND","message":"No ECHO"}}""")]
    public void No_credential_reaches_the_log_the_analytics_or_other_users_of_the_machine(int status, string answer)
    {
        providers.Social.Name = "ann";
        game.RunToMenu();
        game.ExpectsErrors = true;
        // Read after the login, because the id and the token do not exist before it. The token of
        // the link is looked for both plain and as it is encoded in an address.
        string[] secrets = [Account.AccountId, Account.AccessToken, "token of", "token%20of"];

        game.Proxy.Answer("GET /account/api/account/GAME", status, answer.Replace("ECHO", $"/account/GAME/{Account.AccountId}"));
        game.Proxy.Answer("/account/link", status, answer.Replace("ECHO", "/account/link/FACEBOOK?accessToken=token%20of%20ann"));
        game.Proxy.Answer("/stats/trophies", status, answer.Replace("ECHO", $"Bearer {Account.AccessToken}"));
        game.Await(Account.GetUserTrophies());
        game.Await(Account.RefreshAccount());
        game.Proxy.Answer("/stats/trophies", 200, "{}");
        game.Await(Account.LinkAccount("FACEBOOK", "token of ann"));

        var written = string.Join('\n', game.Log.Select(entry => entry.Message)) + File.ReadAllText(Path.Combine(game.SaveFolder, "analytics.jsonl"));
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));
        // The masked forms must be there, which shows that the requests were really logged and
        // that the check above did not pass on an empty log.
        Assert.All(["/account/GAME/***", "accessToken=***", "Authorization: ***", "\"userId\":\"1001\""], shown => Assert.Contains(shown, written));
        // Unix file modes cannot be read on Windows. Elsewhere only the owner may read or write
        // the file.
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(AccountFiles().First()));
        }
    }

    /// <summary>1001 has the social account, 1002 the games account and this machine.</summary>
    private void MakeTwoUsers()
    {
        providers.Social.Name = "ann";
        game.RunToMenu();
        (providers.Social.Name, providers.Games.Name) = (null, "bob");
        // Bob is unknown to the host and the machine has no file, so this start makes 1002. Ann
        // then signs in again without a restart, and the conflict only shows at the caller's next
        // start.
        LoseAccountFile();
        game.Restart();
        providers.Social.Name = "ann";
    }

    private string[] AccountFiles() => Directory.GetFiles(game.SaveFolder, AccountModule.LOCAL_ACCOUNT_KEY + "*", SearchOption.AllDirectories);

    /// <summary>
    /// Deletes the .old copy as well, since either file alone would bring the player back.
    /// </summary>
    private void LoseAccountFile() => Array.ForEach(AccountFiles(), File.Delete);
}
