/*
 * Checks signing in through outside providers, from the settings' side. The first test uses the
 * settings of a running game; the others put a TestProviders.Client behind a single setting and
 * control what it answers. That client calls back immediately unless it is silent, in which case
 * it keeps the callback for the test to invoke later.
 */
using Fennow.Game.Backend.SignIn;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tests.Backend;

public sealed class SignInTests
{
    [Fact]
    public void On_a_desktop_every_provider_answers_at_once_that_it_is_not_available()
    {
        using var game = RunningGame.InMenu();
        var settings = GameEngine.Module<ISocialModule>().Config.SocialSettings;

        Assert.Equal(3, settings.Count);
        // No frame runs between Login and the check, so the login must be over when it is
        // returned.
        Assert.All(settings, setting => Assert.Equal((true, false, false), (setting.Login().IsOver, setting.IsAvailable, setting.IsLoggedIn)));
    }

    [Fact]
    public void A_silent_provider_is_given_up_after_a_minute_and_its_late_answer_still_counts()
    {
        using var game = new TestGame();
        var client = new TestProviders.Client { IsSilent = true };
        var setting = new PlayServiceSetting { Client = client };

        var login = setting.Login();
        // One frame is one second here: after 59 the login still waits, and the 60th ends it.
        game.Run(frames: 59, seconds: 1);
        Assert.False(login.IsOver);
        game.Run(frames: 1, seconds: 1);
        Assert.Equal((true, false), (login.IsOver, setting.IsLoggedIn));

        client.Unanswered!(new SignedInUser("ann", "token"));
        Assert.Equal("ann", setting.UserId);
    }

    /// <summary>
    /// A null name means that the sign-in with read permissions brought no user, so the second
    /// request, for publishing, is not made.
    /// </summary>
    [Theory]
    [InlineData("ann", new[] { "read", "publish" })]
    [InlineData(null, new[] { "read" })]
    public void The_right_to_publish_is_asked_for_only_after_a_first_sign_in(string? name, string[] asked)
    {
        using var game = new TestGame();
        var client = new TestProviders.Client { Name = name };
        var setting = new FacebookSetting { Client = client, ReadPermissions = ["read"], PublishPermissions = ["publish"] };

        game.Run(until: setting.Login());

        Assert.Equal(asked, client.AskedPermissions);
        Assert.Equal(name ?? "", setting.UserId);
    }

    [Fact]
    public void The_list_of_friends_is_ready_once_with_all_pictures()
    {
        using var game = new TestGame();
        // The test client makes a picture of one byte, the length of its address: "a" gives 1 and
        // "bb" gives 2. That shows each picture reaching its own friend, and an event raised too
        // early or twice would change the list.
        var client = new TestProviders.Client { Friends = { new("Ann", "1", "a", false), new("Bob", "2", "bb", true) } };
        var setting = new FacebookSetting { Client = client };
        List<string> seen = [];
        setting.OnFriendsListReady += () => seen.AddRange(setting.FriendsData.Select(friend => $"{friend.UserName} {friend.ProfilePicture?[0]}"));

        setting.GetFriendList();

        Assert.Equal(["Ann 1", "Bob 2"], seen);
    }
}
