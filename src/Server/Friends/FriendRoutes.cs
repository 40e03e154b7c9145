/*
 * Connects the web addresses for friends to Friendships, which holds the rules. Both lists come
 * from the same relations and differ only in the filter, while the two changes run in the
 * transaction of their request and act for the player of its session.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;

namespace Fennow.Server.Friends;

/// <summary>The part of the account service that is about friends.</summary>
internal sealed class FriendRoutes(Services services) : IRoutes
{
    private readonly Friendships friendships = new(services.Rules.Settings.clan, services.Clock, services.Pushes);

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.FriendsFull, request => List(request, other => other.status == FriendStatus.ACCEPTED));
        // Takes in both directions: requests the player has sent and those he has received. The
        // status tells them apart.
        router.Read(WebServiceURL.FriendRequest, request => List(request, other => other.status != FriendStatus.ACCEPTED));
        router.Change(WebServiceURL.AddFriend, (request, wanted) =>
            friendships.Ask(request.State, request.Session.Player, wanted));
        router.Change(WebServiceURL.UpdateFriend, (request, change) =>
            friendships.Change(request.State, request.Session.Player, change));
    }

    private static Answer<GetFriendListResponse> List(Request request, Predicate<FriendDto> isListed) =>
        new GetFriendListResponse { friends = Friendships.AllOf(request.State, request.Session.Player).FindAll(isListed) };
}
