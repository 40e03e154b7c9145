/*
 * Checks that switching accounts within a running game replaces clan, chat and friends with those
 * of the chosen account. One game first plays as 1001, then restarts as a fresh 1002, and finally
 * links the social login of 1001 and picks that account.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Friends;
using Fennow.Game.Tests.Backend;
using Fennow.Game.Tests.Meta.Social.Clans;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.Meta.Social;

public sealed class OtherAccountTests
{
    /// <summary>
    /// Looked up anew at each use, so no module is held across the restart.
    /// </summary>
    private static IFriendModule Friends => GameEngine.Module<IFriendModule>();

    [Fact]
    public void Clan_friends_and_the_voice_in_the_chat_become_those_of_the_account_that_is_chosen()
    {
        var providers = new TestProviders();
        providers.Social.Name = "ann";
        using var game = new RunningGame(ClanDriver.Settings, providers);
        game.RunToMenu();
        FoundAndSay("Owls", "hoot");

        providers.Social.Name = null;
        // With the social name gone and the local account files deleted, nothing leads back to
        // 1001, so the restart yields a new account.
        Array.ForEach(Directory.GetFiles(game.SaveFolder, AccountModule.LOCAL_ACCOUNT_KEY + "*", SearchOption.AllDirectories), File.Delete);
        game.Restart();
        FoundAndSay("Larks", "tweet");
        Friends.SendFriendRequest(1001);
        game.RunUntil(() => Friends.GetAwaitingFriendRequest(1001) is not null);

        providers.Social.Name = "ann";
        game.Await(GameEngine.Module<ISocialModule>().Login<FacebookSetting>());
        var link = GameEngine.Module<IAccountModule>().LinkAccount("FACEBOOK", "token of ann");
        // LinkAccount cannot finish until an account is picked, so the click comes before the
        // await.
        game.Click("second");
        game.Await(link);
        Say("back again");

        // "tweet" must be gone, and the new line must carry 1001 as its sender. Below, the request
        // that 1002 sent now appears as received, no longer as awaiting an answer.
        Assert.Equal([(1001, "hoot"), (1001, "back again")], game.Clans().GuildConversation.Select(static line => (line.SenderID, line.Message)));
        Assert.Equal((1002, null), (Assert.Single(Friends.PendingFriendRequests).UserID, Friends.GetAwaitingFriendRequest(1001)));
        Assert.Contains("Owls", game.Texts);

        void FoundAndSay(string name, string line)
        {
            game.Clans().CreateGuild(new GuildDto { name = name, icon = 1, location = 1 });
            Say(line);
        }

        void Say(string line)
        {
            // Repeats until the message is accepted, which also covers the clan that CreateGuild
            // may not have delivered yet.
            game.RunUntil(() => game.Clans().SendGuildMessage(line));
            game.RunUntil(() => game.Clans().GuildConversation is [.., var last] && last.Message == line);
        }
    }
}
