/*
 * Signs the player in at the provider, in one or two steps, and fetches the list of friends with
 * their pictures. GetFriendList stores the list as soon as it arrives, then a coroutine loads the
 * pictures one after another and raises OnFriendsListReady at the end.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend.Account;

namespace Fennow.Game.Backend.SignIn;

/// <summary>The provider at which the player signs in from the settings, and which knows of friends.</summary>
public sealed class FacebookSetting : SocialSetting
{
    private IReadOnlyList<FacebookFriendData> friendsData = [];
    private FrameTask? pictureTask;

    /// <summary><see cref="FriendsData"/> is complete, with its pictures.</summary>
    public event Action? OnFriendsListReady;

    public override AccountType AccountType => AccountType.FACEBOOK;

    public List<string> ReadPermissions { get; init; } = [];

    /// <summary>Asked for in a second sign-in, after the first has succeeded.</summary>
    public List<string> PublishPermissions { get; init; } = [];

    public IReadOnlyList<FacebookFriendData> FriendsData => friendsData;

    public void GetFriendList() => Client.GetFriends(friends =>
    {
        // A newer list ends the download for the older one, which would otherwise still announce
        // itself as ready.
        if (pictureTask is not null)
        {
            GameEngine.CoroutineStopper(pictureTask);
        }

        foreach (var friend in friends)
        {
            GameEngine.Platform.Log.Info($"User Name: {friend.UserName}, facebookId: {friend.FacebookId}");
            GameEngine.Platform.Log.Info($"picture url: {friend.PictureURL}");
        }

        // Readable from here on, while the pictures are still null. Who needs them waits for
        // OnFriendsListReady.
        friendsData = friends;
        pictureTask = GameEngine.CoroutineRunner(DownloadPictures(friends));
    });

    protected override IEnumerator LoginRoutine()
    {
        yield return Ask(done => Client.SignIn(ReadPermissions, done));
        // Skipped when the first sign-in failed or there is nothing more to ask for.
        if (IsLoggedIn && PublishPermissions.Count > 0)
        {
            yield return Ask(done => Client.SignIn(PublishPermissions, done));
        }
    }

    private IEnumerator DownloadPictures(IReadOnlyList<FacebookFriendData> friends)
    {
        foreach (var friend in friends)
        {
            // Declared inside the loop, so each callback can end only the wait for its own friend.
            var isDone = false;
            Client.GetPicture(friend.PictureURL, picture => (friend.ProfilePicture, isDone) = (picture, true));
            while (!isDone)
            {
                yield return null;
            }
        }

        OnFriendsListReady?.Invoke();
    }
}
