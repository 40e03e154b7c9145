/*
 * Checks what a resync does to the statuses of units when the local match and the room's
 * properties disagree, or agree. A test builds a match through the helpers of StatusStories,
 * writes a status list into the room with SetRoom, which bypasses the match's own status code, and
 * then calls Resync. Afterwards it reads back statuses, stats and damage, and through Reports the
 * status lists that the match sent to the room. Since Reports reads everything in Sent, the tests
 * that compare it clear Sent after the setup and before the resync.
 */
using Fennow.Engine;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Status.Effects.Events;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Status;

public sealed class StatusResyncTests
{
    /// <summary>
    /// The columns are the local statuses, the room's list with a stack after each colon, and the
    /// result. The room's list replaces the local one: stack 2 reads "x2", stack 0 leaves no
    /// status, an unknown id is skipped while the rest still arrive, and a status listed twice
    /// stands there twice.
    /// </summary>
    [Theory]
    [InlineData("", "ShieldStatus01:2", "ShieldStatus01 x2")]
    [InlineData("ShieldStatus01", "ShieldStatus01:1", "ShieldStatus01")]
    [InlineData("ShieldStatus01 SlowStatus", "SlowStatus:1", "SlowStatus")]
    [InlineData("ShieldStatus01", "ShieldStatus01:0", "")]
    [InlineData("ToughStatus", "SunburnStatus:1 ToughStatus:1", "SunburnStatus, ToughStatus")]
    [InlineData("ToughStatus", "ToughStatus:1 ToughStatus:1", "ToughStatus, ToughStatus")]
    [InlineData("", "Unknown:1 SlowStatus:1", "SlowStatus")]
    [InlineData("BurnStatus", null, "")]

    // Neither the steadiness that follows a stun nor the blast that comes with its status: the room has what they set off.
    [InlineData("StunStatus", "", "")]
    [InlineData("", "KamikazeStatus01:1", "KamikazeStatus01")]
    public void A_unit_takes_the_statuses_of_the_room_and_nothing_is_reported(string local, string? room, string afterwards)
    {
        // The gnome at a1 stands diagonally next to "ours" at b2, so a blast set off by the resync
        // would show up as damage to it.
        using var match = StatusStories.Duel().Hireling("their gnome", at: "a1").GiveAll("ours", local);
        SetRoom(match, "ours", room);
        match.Sent.Clear();

        match.Resync();

        Assert.Equal((afterwards, "", 0), (match.StatusesOf("ours"), match.Reports(), match.DamageOf("their gnome")));
    }

    [Fact]
    public void A_status_from_the_room_works_with_its_stack_and_ends_in_its_turn()
    {
        using var match = StatusStories.Duel().NextTurn(4).Give("ours", "BootsStatus");
        // The room's stack of 3 replaces the single local BootsStatus instead of adding to it: the
        // range becomes 2 + 3 = 5, not 6. The 40 attack comes from Duel, and WarCryStatus has to
        // raise it.
        SetRoom(match, "ours", "BootsStatus:3 WarCryStatus:1", createTurn: 3, duration: 2);

        match.Resync();
        Assert.Equal((5, true), (match.StatOf("ours", EStat.MoveRange), match.StatOf("ours", EStat.AttackDamage) > 40));

        // Both statuses carry createTurn 3 and duration 2, so one more turn ends them and the
        // plain 2 and 40 return.
        match.NextTurn();
        Assert.Equal((2, 40), (match.StatOf("ours", EStat.MoveRange), match.StatOf("ours", EStat.AttackDamage)));
    }

    [Fact]
    public void A_status_from_the_room_does_not_hand_out_again_what_it_gives_to_others()
    {
        // Banner is defined to give BootsStatus to units when they spawn. The room already lists
        // that BootsStatus, so applying Banner's effect again during the resync would change the
        // list of "ours".
        using var match = StatusStories.Duel().Define("Banner", new ApplyStatusOnUnitSpawnData { StatusId = new("BootsStatus") });
        SetRoom(match, "ours", "BootsStatus:1");
        SetRoom(match, "theirs", "Banner:1");
        match.Sent.Clear();

        match.Resync();

        Assert.Equal(("BootsStatus", "Banner", ""), (match.StatusesOf("ours"), match.StatusesOf("theirs"), match.Reports()));
    }

    [Fact]
    public void A_unit_that_comes_back_has_its_statuses_and_leaves_the_list_of_the_room_alone()
    {
        using var match = StatusStories.Duel().Hireling("argonaut", at: "d4", "Argonaut").GiveAll("argonaut", "BootsStatus WraithStatus");
        // Only the local unit goes; the room keeps its entry and status list, from which the
        // resync brings the argonaut back.
        match.Module<IEntityModule>().RemoveEntity(match.Id("argonaut"));
        match.Sent.Clear();

        match.Resync();

        // Only the beginning is compared, so further statuses after these three are allowed.
        Assert.StartsWith("ArgonautHideStatus, BootsStatus, WraithStatus", match.StatusesOf("argonaut"));
        Assert.Equal((3, ""), (match.StatOf("argonaut", EStat.MoveRange), match.Reports()));
    }

    [Fact]
    public void Without_a_list_in_the_room_a_unit_keeps_what_it_brought_along()
    {
        using var match = StatusStories.Duel().Hireling("argonaut", at: "d4", "Argonaut").Give("argonaut", "BurnStatus");
        // With null there is no list to follow: BurnStatus, given later, goes, but
        // ArgonautHideStatus stays.
        SetRoom(match, "argonaut", null);

        Assert.Equal("ArgonautHideStatus", match.Resync().StatusesOf("argonaut"));
    }

    [Fact]
    public void A_match_that_is_in_step_has_nothing_to_correct()
    {
        using var match = DrawnMatch.OnBoard("flat 5x5").Hero("ours", at: "b2", "Zora", abilities: ["Hook", "StunResistant"]).Hero("theirs", at: "b3").Begin();
        match.GiveAll("ours", "StunStatus ShieldStatus01").Give("theirs", "BurnStatus").Hit("ours", 30, by: "theirs").Hit("theirs", 30);
        // The snapshot is taken after the hits and statuses, and the log is cleared after it, so a
        // difference or a warning can only stem from the resync.
        var before = match.Board;
        match.Game.Log.Clear();

        Assert.Equal(before, match.Resync().Board);
        Assert.DoesNotContain(match.Game.Log, static entry => entry.Level == LogLevel.Warning);
    }

    /// <param name="statuses">Each with its stack, "BurnStatus:2 SlowStatus:1"; null for no list.</param>
    private static void SetRoom(DrawnMatch match, string unit, string? statuses, byte createTurn = 0, byte duration = 3) =>
        match.Local.Client.Set(match.Id(unit), RoomProperties.StatusInfo, statuses?.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static status => status.Split(':'))
            .Select(parts => new StatusInfo { definitionId = new StatusDataId(parts[0]), stack = byte.Parse(parts[1]), createTurn = createTurn, duration = duration })
            .ToArray());
}
