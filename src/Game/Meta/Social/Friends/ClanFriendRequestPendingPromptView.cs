using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Meta.Social.Friends;

/// <summary>A list of requests, each of which leaves it with its answer.</summary>
public sealed class ClanFriendRequestPendingPromptView : ScreenView
{
    private readonly List<ClanFriendRequestData> clanFriendRequests = [];

    /// <summary>With the user, whether he is accepted, and how many are left.</summary>
    public event Action<long, bool, int>? OnAnswer;

    public required Text TitleTxt { get; set; }

    public required ScrollView Scroll { get; set; }

    public required LoopList Requests { get; set; }

    public required SceneObject EmptyView { get; set; }

    public void FillFriendRequest(IEnumerable<ClanFriendRequestData> list)
    {
        clanFriendRequests.AddRange(list);
        Requests.Show(clanFriendRequests);
        EmptyView.SetActive(clanFriendRequests.Count == 0);
        Scroll.Object.SetActive(clanFriendRequests.Count > 0);

        // Only now: a prompt that shrank with each answer would move its buttons under the pointer.
        Scroll.Area.Size = Scroll.Area.Size with { Y = Math.Min(Scroll.Area.Size.Y, Requests.Area.Size.Y) };
    }

    public void Answer(ClanFriendRequestData request, bool accepted)
    {
        clanFriendRequests.Remove(request);
        Requests.Show(clanFriendRequests);
        OnAnswer?.Invoke(request.UserId, accepted, clanFriendRequests.Count);
    }
}
