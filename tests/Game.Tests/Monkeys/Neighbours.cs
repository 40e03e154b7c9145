using Fennow.Game.Tests.Match.Agreement;
using Fennow.Game.Tests.Rooms;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>Other players of the same host, without a game: they found clans, apply, and want to be friends.</summary>
internal sealed class Neighbours
{
    private readonly Login[] all;
    private readonly Random random;

    public Neighbours(RunningServices services, Random random)
    {
        this.random = random;
        all = [.. Names.Select(name => Join(services, name))];
        all[0].TrySend(WebServiceURL.GuildCreate.With(Charter("Oak Table", GuildType.PUBLIC)));
        all[1].TrySend(WebServiceURL.GuildCreate.With(Charter("Night Owls", GuildType.PRIVATE)));
    }

    /// <summary>By which they can be found.</summary>
    public static IReadOnlyList<string> Names { get; } = ["Ash", "Birch", "Cedar", "Dogwood"];

    public static CreateGuildRequest Charter(string name, GuildType type) => new() { name = name, description = "Friendly folk.", icon = 1, location = 1, type = type };

    /// <summary>One of them does something that a player may notice. The services may refuse it.</summary>
    public void Act(int player, long clan)
    {
        var neighbour = random.Pick(all);
        switch (random.Next(3))
        {
            case 0:
                neighbour.TrySend(WebServiceURL.AddFriend.With(new AddFriendRequest { targetUserId = player }));
                break;
            case 1:
                neighbour.TrySend(WebServiceURL.UpdateFriend.With(new UpdateFriendRelationRequest { targetUserId = player, newStatus = FriendStatus.ACCEPTED }));
                break;
            default:
                neighbour.TrySend(WebServiceURL.GuildJoin.With(new JoinGuildRequest { guildId = clan }));
                break;
        }
    }

    private static Login Join(RunningServices services, string name)
    {
        var login = Login.OfNewPlayer(services.Host.Root);
        login.TrySend(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = name }));
        return login;
    }
}
