/*
 * Checks that a clan keeps its own lists and the record behind them in step: a second request by
 * the same user and a second removal both give null, and a member who joins or leaves does so in
 * both places.
 */
using Fennow.Game.Meta.Social.Clans;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.Meta;

public sealed class GuildDefinitionTests
{
    [Fact]
    public void An_applicant_is_listed_once_and_members_stay_in_step_with_the_record()
    {
        // Supplies the clock from which the unlock date is counted.
        using var game = new TestGame();
        var clan = new GuildDefinition(new GuildDto { members = [new() { userId = 1 }] });

        Assert.NotNull(clan.AddJoinRequest(new GuildUserDto { userId = 2 }));
        Assert.Null(clan.AddJoinRequest(new GuildUserDto { userId = 2 }));
        Assert.NotNull(clan.RemoveJoinRequest(2));
        Assert.Null(clan.RemoveJoinRequest(2));
        var joined = clan.AddMember(new GuildMemberDto { userId = 2, now = 1000, objectiveUnlockDate = 6000 });
        clan.RemoveMember(clan.GetMember(1)!);

        Assert.Equal([joined], clan.MemberList);
        Assert.Equal([joined.Dto], clan.Dto.members);
        // The record carries its own now: 6000 less 1000 leaves 5000 milliseconds, which are added
        // to the time of the game's clock.
        Assert.Equal(game.Platform.Clock.Epoch + 5000, joined.ObjectiveUnlockDate.ToUnixTimeMilliseconds());
        joined.UpdateOnlineStatus(EUserOnlineStatus.Invisible, "");
        Assert.False(joined.IsOnline);
        joined.UpdateOnlineStatus(EUserOnlineStatus.Away, "");
        Assert.True(joined.IsOnline);
    }
}
