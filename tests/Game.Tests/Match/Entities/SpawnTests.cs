/*
 * Covers how pieces come into a match: the figure they show, who is told of a spawn, which records
 * are refused, how identifiers are counted and how a hero arrives through its portal. Most tests
 * hand hand-made EntityInfo records to SpawnEntity of the entity module and collect what its
 * SpawnListener tells. Listeners are registered before the spawn, and Settle or Run lets the work
 * finish before anything is compared.
 */
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Samples.Matches;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Entities;

public sealed class SpawnTests
{
    [Theory]
    [InlineData(1, "PortalAlly, , PortalEnemy, HealthPotion, MadGnome")]
    [InlineData(2, "PortalEnemy, , PortalAlly, HealthPotion, MadGnome")]
    public void Each_piece_shows_one_figure_a_portal_that_of_its_side_and_a_blocker_none(int localPlayer, string figures)
    {
        using var match = DrawnMatch.OnBoard("L#..R", localPlayer).Piece("potion", "c1", "HealthPotion").Hireling("gnome", at: "d1").Begin();
        var entities = match.Module<IEntityModule>();

        // SingleOrDefault throws if a piece has two figures and gives null if it has none, which
        // Join writes as an empty entry. That is the gap the blocker leaves between the two
        // portals.
        Assert.Equal(figures, string.Join(", ", entities.Entities.Select(piece =>
            entities.GetEntityInstance(piece.Id)!.GetComponentsInChildren<Figure>().SingleOrDefault()?.Model)));
    }

    [Fact]
    public void A_piece_is_spawned_once_with_its_statuses_and_a_listener_that_fails_or_leaves_disturbs_no_other()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Begin();
        var entities = match.Module<IEntityModule>();
        List<string> told = [];
        entities.SpawnListener.ListenSpawn(LeaveAndFail);
        entities.SpawnListener.ListenSpawn(EEntityType.Trap, _ => told.Add("trap"));
        entities.SpawnListener.ListenSpawn(EEntityType.Hireling, info => told.Add($"hireling {info.id.Id}"));

        // Identifier 7 comes twice in one batch and must be told and spawned once. The second
        // record has the same tile, so a repeat would put two pieces on a1.
        match.Game.Run(until: entities.SpawnEntity([Info(7, "Argonaut", 0), Info(7, "Argonaut", 0), Info(8, "MadGnome", 1)]));
        match.Settle().Name("argonaut", at: "a1");

        Assert.Equal(["hireling 7", "hireling 8"], told);
        Assert.Equal("ArgonautHideStatus, HirelingSleepStatus", match.StatusesOf("argonaut"));
        // The failing listener removes itself before it throws, so it fails for 7 and is gone for
        // 8. Were it still listening, there would be two errors.
        Assert.Single(match.TakeErrors());

        void LeaveAndFail(EntityInfo info)
        {
            entities.SpawnListener.UnlistenSpawn(LeaveAndFail);
            throw new InvalidOperationException();
        }
    }

    [Fact]
    public void A_record_that_makes_no_sense_is_refused_before_anybody_hears_of_it_and_the_next_is_spawned()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Begin();
        var entities = match.Module<IEntityModule>();
        List<int> told = [];
        entities.SpawnListener.ListenSpawn(info => told.Add(info.id.Id));

        // Refused in turn: an invalid identifier, a kind without a definition, and tile 2 on a
        // board whose tiles are 0 and 1. One error is logged for each, and the good record comes
        // last to show that the batch goes on.
        entities.SpawnEntity([Info(EntityId.Invalid.Id, "MadGnome", 0), Info(2, "Dragon", 0), Info(3, "MadGnome", 2), Info(4, "MadGnome", 1)]);
        match.Settle();

        Assert.Equal([4], told);
        Assert.Equal(3, match.TakeErrors().Length);
    }

    [Fact]
    public void The_counter_of_identifiers_follows_the_room_forwards_only_and_begins_anew_with_each_match()
    {
        using var match = DrawnMatch.OnBoard("flat 2x1").Begin();
        var entities = match.Module<IEntityModule>();

        // The second call with 1 gives 2, as the counter does not go back to the room's number; 10
        // is ahead of it and makes it jump.
        Assert.Equal([1, 2, 3, 10], new[] { Next(room: 1), Next(room: 1), Next(room: 2), Next(room: 10) });
        Assert.Equal(1, match.Begin().Module<IEntityModule>().CreateEntityId().Id);

        int Next(int room)
        {
            match.Local.Client.Set(RoomProperties.Entities, new EntityDatabase([], room));
            return match.Settle().Module<IEntityModule>().CreateEntityId().Id;
        }
    }

    [Theory]
    [InlineData(false, 2.65)]
    [InlineData(true, 0)]
    public void A_hero_arrives_through_the_portal_also_when_the_player_skips_the_wait(bool allowSkip, double seconds)
    {
        using var match = DrawnMatch.OnBoard("L...R").Hero("ours", at: "b1").Hero("theirs", at: "d1").Begin(beginsTurn: false);
        var entities = match.Module<IEntityModule>();
        var arrivals = entities.EntitySystem<PortalAnimationEntitySystem>();
        var clock = match.Game.Platform.Clock;
        arrivals.HideHeroes();
        match.Do(new PointerPressed(match.OnScreen("c1")));
        var start = clock.GameTime;

        // The press on c1 came before the animation. It is ignored unless skipping is allowed, and
        // then the arrival takes no time.
        match.Run(arrivals.PlaySpawnAnim(LocalMatch.Second, LocalMatch.First, allowSkip));
        Assert.Equal(seconds, clock.GameTime - start, tolerance: 0.15);

        match.Game.Run(seconds: 3);
        // Both heroes were hidden, and the arrival was played for the second player alone, so ours
        // has to stay hidden even after the extra seconds.
        Assert.Equal((false, true), (IsShown("ours"), IsShown("theirs")));

        bool IsShown(string hero) => entities.GetEntityInstance(match.Id(hero))!.Visual.Object.IsActive;
    }

    /// <summary>
    /// The tile is an index, so on the boards used here 0 is a1 and 1 is b1.
    /// </summary>
    private static EntityInfo Info(int id, string kind, ushort tile) =>
        new() { id = new EntityId(id), definitionId = new EntityDefinitionId(kind + "Definition"), tile = tile, owner = LocalMatch.First, level = 1 };
}
