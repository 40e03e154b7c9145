/*
 * Checks the scripted sequences that accompany deaths, summons, traps, portals and introductions,
 * and what they do to the camera. Most tests draw a board, set off an event, run a chosen number
 * of frames to look at the middle of the sequence, and then let the match settle to see that
 * everything is put back. The camera is judged from outside, by the width of a tile or the place
 * of a tile on the screen. Kill only sets hit points to zero; the match itself starts the sequence
 * and removes the piece.
 */
using Fennow.Engine.Input;
using Fennow.Engine.World;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Samples.Matches;
using Fennow.Game.Tests.Match;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Tests.Presentation;

public sealed class SequenceTests
{
    /// <summary>
    /// Rows are written from the top down and the lowest is row 1, so the portals of this board,
    /// nine tiles wide and five high, are on a3 and i3.
    /// </summary>
    private const string Portals = "........./........./L.......R/........./.........";

    /// <summary>
    /// Counts the frames until a killed hireling is gone in three cases: with the close-up left
    /// alone, with a drag at frame 10, and with optional sequences switched off from the start. The
    /// three counts must be equal, or the flow of the match would depend on what a player does with
    /// the camera.
    /// </summary>
    [Fact]
    public void A_hirelings_tile_is_free_in_the_same_frame_whatever_the_camera_does_and_the_queue_waits_for_that()
    {
        int FramesUntilGone(int? dragsAt, bool isClose)
        {
            using var match = DrawnMatch.OnBoard("flat 9x5").Hireling("theirs", at: "e3").Begin();
            var (width, frames) = (CameraTests.TileWidth(match), 0);
            if (dragsAt < 0)
            {
                match.Module<IScriptedSequenceModule>().ToggleOptionalEvent(false);
            }

            Kill(match, "theirs");
            for (; match.Has("theirs"); frames++)
            {
                if (frames == dragsAt)
                {
                    Drag(match);
                }

                match.Game.Run(seconds: 1 / 30d);
                // Only frame 35 is checked. The comparison with 1.5 is made first and its result
                // is then compared with isClose, so the view must be close in the first case and
                // must not be in the others. The command has to be active in all of them.
                Assert.True(frames != 35 || (CameraTests.TileWidth(match) > 1.5 * width == isClose && match.Module<ICommandModule>().HasActiveCommand));
            }

            match.Settle();
            match.Game.Run(frames: 30);
            Assert.Equal(width, CameraTests.TileWidth(match));
            return frames;
        }

        Assert.Single(new[] { FramesUntilGone(null, isClose: true), FramesUntilGone(10, isClose: false), FramesUntilGone(-1, isClose: false) }.Distinct());
    }

    [Fact]
    public void One_drag_frees_the_view_from_all_hirelings_that_fall_together()
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Hireling("theirs", at: "e3").Hireling("their bear", at: "f3", "PolarRuk").Begin();
        var width = CameraTests.TileWidth(match);
        Kill(match, "theirs");
        Kill(match, "their bear");
        match.Game.Run(frames: 30);
        Assert.True(CameraTests.TileWidth(match) > 1.5 * width);

        Drag(match);
        match.Game.Run(frames: 45);

        Assert.InRange(CameraTests.TileWidth(match), 0.9 * width, 1.1 * width);
        // Both are still on the board, so it was the drag that brought the view back and not the
        // end of the deaths.
        Assert.Equal((true, true), (match.Has("theirs"), match.Has("their bear")));
    }

    [Fact]
    public void Of_several_optional_sequences_only_the_latest_gives_way_to_the_player()
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Hireling("theirs", at: "e3").Begin();
        var (sequences, ended) = (match.Module<IScriptedSequenceModule>(), new List<string>());
        sequences.ToggleOptionalEvent(true);
        foreach (var name in new[] { "first", "second" })
        {
            sequences.Execute<FocusOnEntitySpawnSequence>(sequence =>
            {
                sequence.Init(match.Id("theirs"));
                sequence.Completed += how => ended.Add($"{name} {how}");
            });
        }

        // Switching optional sequences off interrupts the one started last. The first runs on to
        // its end, which is why "second" comes first in the list.
        sequences.ToggleOptionalEvent(false);
        match.Game.Run(frames: 150);

        Assert.Equal(["second Interupted", "first Completed"], ended);
    }

    [Fact]
    public void A_move_that_comes_while_several_hirelings_fall_finds_their_tiles_free()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Hireling("theirs", at: "b1").Hireling("their bear", at: "c1", "PolarRuk").Begin();
        Kill(match, "theirs");
        Kill(match, "their bear");
        // After five frames the deaths are still going on, yet the hero must be able to step onto
        // b1.
        match.Game.Run(frames: 5);

        Assert.Equal("b1", match.Move("ours", "a1 b1").TileOf("ours"));
    }

    /// <summary>Nobody aims at a moving view, so the player means what was there before. In a close-up that stands they mean what they see.</summary>
    [Theory]
    [InlineData(6, "b2")]
    [InlineData(60, "d3")]
    public void A_press_ends_a_close_up_and_means_the_tile_at_which_the_player_aims(int frames, string tile)
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Hireling("theirs", at: "e3").Begin();
        // The place of the tile is taken before the close-up begins, because the press during the
        // camera's movement is aimed at it.
        var (width, resting, tapped) = (CameraTests.TileWidth(match), match.OnScreen(tile), "");
        // Here tile is the one that was clicked and hides the expected name. Names are appended,
        // so a second click would spoil the comparison.
        match.Module<IInputModule>().TilePointerClick.AddListener((_, tile) => tapped += match.NameOf(tile));
        Kill(match, "theirs");
        match.Game.Run(frames);
        Assert.True(CameraTests.TileWidth(match) > 1.02 * width);
        // After 6 frames the camera is still moving and the press goes to where b2 was at rest.
        // After 60 it stands, and the press goes to where d3 is seen now.
        var place = match.Game.Platform.World.MainCamera!.IsUnderWay ? resting : match.OnScreen(tile);

        match.Do(new PointerPressed(place), new PointerReleased(place));
        match.Game.Run(frames: 45);

        Assert.Equal((tile, width), (tapped, CameraTests.TileWidth(match)));
    }

    [Fact]
    public void Each_summoned_hireling_drops_onto_its_tile_and_is_seen_close_by_until_the_board_is_at_rest()
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Hero("ours", at: "d3", hirelings: ["MadGnome"]).Hireling("theirs", at: "h5", "MadGnome").Begin();
        var width = CameraTests.TileWidth(match);

        match.Module<ICommandModule>().GetCommand<CastSpellEvent>()
            .SendEvent(LocalMatch.First, ESpellType.Minion, match.Id("ours"), [match["c3"]], match.Spell("MadGnome"));
        // The summon takes some frames to reach the board. The limit of 100 keeps a summon that
        // fails from looping forever.
        for (var frame = 0; match.Grid.GetEntitiesOnTile(match["c3"]).Count == 0 && frame < 100; frame++)
        {
            match.Game.Run();
        }

        var gnome = match.Module<IEntityModule>().GetEntityInstance(match.Name("gnome", at: "c3").Id("gnome"))!.Visual;
        match.Game.Run(frames: 6);
        // The gnome already counts as being on c3 while its visual is still in the air.
        Assert.True(gnome.Transform.Position.Y > 1);
        match.Game.Run(frames: 45);
        Assert.Equal((match.Grid.IndexToWorld(match["c3"]), true), (gnome.Transform.Position, CameraTests.TileWidth(match) > 1.5 * width));

        Assert.Equal(width, CameraTests.TileWidth(match.Settle()));
    }

    /// <summary>
    /// Who is local decides, not which side casts: the trap of "theirs" turns the camera for player
    /// 2 but not for player 1.
    /// </summary>
    [Theory]
    [InlineData("ours", 1, true)]
    [InlineData("theirs", 1, false)]
    [InlineData("theirs", 2, true)]
    public void Only_who_lays_a_trap_sees_the_camera_turn_to_it(string caster, int localPlayer, bool turns)
    {
        using var match = DrawnMatch.OnBoard("flat 9x5", localPlayer).Hero(caster, at: "e3").Begin();
        CameraTests.Zoom(match, 4, at: "e3");
        var before = match.OnScreen("e3");

        match.Cast("FireTrap", on: "h3", by: caster);

        // The turn is measured by how far e3 moves sideways on the screen, with 10 as the
        // threshold.
        Assert.Equal(turns, Math.Abs(before.X - match.OnScreen("e3").X) > 10);
    }

    [Fact]
    public void A_trap_that_springs_shakes_the_frame()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Piece("their trap", at: "b1", "FireTrap").Begin();
        var hasShaken = false;
        // The shake may be over when Move returns, so a task looks at the camera's shift in every
        // frame and remembers whether there was one. It has to start before the move.
        match.Game.Platform.Tasks.Start(Watch());

        match.Move("ours", "a1 b1");

        Assert.True(hasShaken);

        System.Collections.IEnumerator Watch()
        {
            for (; !hasShaken; hasShaken = match.Game.Platform.World.MainCamera?.Shift.Length() > 0)
            {
                yield return null;
            }
        }
    }

    [Theory]
    [InlineData("theirs", "win")]
    [InlineData("ours", "lose")]
    public void A_hero_falls_in_slow_motion_before_a_backdrop_with_a_caption(string victim, string caption)
    {
        using var match = Duel();
        // The survivor is watched, since the victim is gone by the end.
        var survivor = match.Module<IAnimationModule>().GetEntityAnimation(match.Id(victim == "ours" ? "theirs" : "ours"))!;
        var label = match.Module<ICameraModule>().CameraBackground.MessageLabel;

        Kill(match, victim);
        match.Game.Run(frames: 120);
        Assert.Equal((0.45f, CameraBackground.Layer, true), (survivor.Animator.Speed, survivor.Object.Layer, label.IsRunning));
        // The caption is one of five texts for each outcome, such as KillCam/win1 to KillCam/win5,
        // so any of them is accepted.
        Assert.Contains(label.Value, Enumerable.Range(1, 5).Select(number => match.Game.Platform.Texts[$"KillCam/{caption}{number}"]));

        match.Settle();
        Assert.Equal((1, 0, false, false), (survivor.Animator.Speed, survivor.Object.Layer, label.IsRunning, match.Has(victim)));
    }

    /// <summary>
    /// The winner is shown on d3, to the left of the falling hero on e3, unless it already stands
    /// beside it in the same row. From f3 it stays put, but from e2 it is moved, although that tile
    /// touches e3 too.
    /// </summary>
    [Theory]
    [InlineData("e2", "d3")]
    [InlineData("a5", "d3")]
    [InlineData("f3", "f3")]
    public void The_winner_stands_beside_the_falling_hero_meanwhile(string place, string meanwhile)
    {
        using var match = DrawnMatch.OnBoard("flat 9x5").Hero("ours", at: place).Hero("theirs", at: "e3").Begin();
        var winner = match.Module<IEntityModule>().GetEntityInstance(match.Id("ours"))!.Visual.Transform;

        Kill(match, "theirs");
        match.Game.Run(frames: 60);
        // Only the visual is moved. For the rules of the match the winner keeps its tile, and the
        // visual returns there at the end.
        Assert.Equal((meanwhile, place), (match.NameOf(match.Grid.WorldToIndex(winner.Position)), match.TileOf("ours")));

        match.Settle();
        Assert.Equal(match.Grid.IndexToWorld(match[place]), winner.Position);
    }

    [Fact]
    public void After_a_heros_death_the_view_shows_the_winner()
    {
        using var match = DrawnMatch.OnBoard("flat 12x5").Hero("ours", at: "c3").Hero("theirs", at: "l3").Begin();

        Kill(match, "theirs");
        match.Settle();

        // The heroes stand nine columns apart, so a view left on l3 could miss c3. A share of the
        // width from 0 to 1 means that c3 is on the screen.
        Assert.InRange(match.OnScreen("c3").X / match.Game.Platform.Screen.Width, 0, 1);
    }

    [Fact]
    public void A_match_that_is_left_in_the_middle_of_a_kill_leaves_no_camera_and_no_sequence_behind()
    {
        using var match = Duel();
        Kill(match, "theirs");
        match.Game.Run(frames: 60);

        match.Local.End();
        // The long run gives a sequence that outlived the match time to show itself, for instance
        // by bringing back a camera.
        match.Game.Run(frames: 360);

        Assert.Null(match.Game.Platform.World.MainCamera);
        Assert.False(match.Module<IScriptedSequenceModule>().IsKilling);
        Assert.Empty(match.Game.Platform.Scenes.FindAll<BaseCameraContext>());
    }

    /// <summary>
    /// The path called near begins on the hero's starting tile. On e3, four columns from i3, the
    /// portal is in State1; on h3, one column away, in State2; on d3, five away, it is inactive
    /// again. The last row mirrors this towards a3, and the hero's own portal stays inactive at the
    /// start.
    /// </summary>
    [Theory]
    [InlineData(1, "ours", "e3 f3 g3", "g3 h3", "h3 d3")]
    [InlineData(2, "ours", "e3 f3 g3", "g3 h3", "h3 d3")]
    [InlineData(1, "theirs", "d2 c3", "c3 b3", "b3 f3")]
    public void A_portal_blinks_faster_as_the_enemy_hero_comes_and_calms_down_when_it_leaves(int localPlayer, string hero, string near, string nearer, string away)
    {
        using var match = DrawnMatch.OnBoard(Portals, localPlayer).Hero(hero, at: near[..2]).Begin();
        var portal = PortalOn(match, hero == "ours" ? "i3" : "a3");
        Assert.Equal((EPortalState.State1, EPortalState.Inactive), (portal.State, PortalOn(match, hero == "ours" ? "a3" : "i3").State));

        match.Move(hero, near);
        // The speed is read two columns from the portal, to be compared with the speed one column
        // away.
        var speed = portal.Animator.Speed;
        match.Move(hero, nearer);
        Assert.Equal((EPortalState.State2, true), (portal.State, portal.Animator.Speed > speed));

        match.Move(hero, away);
        Assert.Equal(EPortalState.Inactive, portal.State);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_winner_of_a_rush_leaves_through_the_portal_on_which_it_stands_and_the_loser_is_seen_beside_it(int localPlayer)
    {
        using var match = DrawnMatch.OnBoard(Portals, localPlayer).Hero("ours", at: "i3").Hero("theirs", at: "b1").Hireling("gnome", at: "h3").Begin();

        match.Run(match.Module<IScriptedSequenceModule>().Execute<EnterPortalSequence>(rush => rush.Init(LocalMatch.First)));

        Assert.Equal((EPortalState.State3, false), (PortalOn(match, "i3").State, IsShown(match, "ours")));
        // The gnome occupies h3, the tile beside the portal in its row, so the loser is shown on
        // h2.
        Assert.Equal("h2", match.NameOf(match.Grid.WorldToIndex(match.Module<IEntityModule>().GetEntityInstance(match.Id("theirs"))!.Visual.Transform.Position)));
        Assert.All(["h2", "i3"], tile => Assert.InRange(match.OnScreen(tile).X / match.Game.Platform.Screen.Width, 0.2, 0.8));
    }

    [Fact]
    public void The_tutorials_intros_bring_one_hero_each_into_view_and_keep_the_camera_locked()
    {
        using var match = DrawnMatch.OnBoard("............/............/L..........R").Hero("ours", at: "b1").Hero("theirs", at: "k1").Begin();
        var sequences = match.Module<IScriptedSequenceModule>();
        // The heroes are hidden first, so that each intro can be seen to reveal its own hero and
        // no other.
        match.Module<IEntityModule>().EntitySystem<PortalAnimationEntitySystem>().HideHeroes();
        bool IsInView(string tile) => match.OnScreen(tile).X / match.Game.Platform.Screen.Width is > 0 and < 1;

        match.Run(sequences.Execute<TutorialRodezuzuIntroSequence>());
        Assert.Equal((true, false, true), (IsShown(match, "ours"), IsShown(match, "theirs"), IsInView("a1")));

        match.Run(sequences.Execute<TutorialVoriraIntroSequence>());
        var seen = match.OnScreen("l1");
        // This zoom must have no effect: l1 has to stay at exactly the same place on the screen,
        // which shows that the camera is still locked.
        CameraTests.Zoom(match, 3, at: "h2");
        Assert.Equal((true, true, seen), (IsShown(match, "theirs"), IsInView("l1"), match.OnScreen("l1")));
    }

    [ParallelTheory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_introduction_brings_the_opponent_first_and_Enter_skips_the_way_there(bool skips)
    {
        using var game = RunningGame.InMenu();
        var player = new MatchDriver(game);
        bool Shows(Entity hero) => player.Module<IEntityModule>().GetEntityInstance(hero.Id)!.Visual.Object.IsActive;
        player.ClickBattle();
        game.RunUntil(() => game.Platform.Scenes.FindAll<IntroductionCameraContext>().Count > 0);

        if (skips)
        {
            game.Platform.Input.Post(new KeyPressed(Key.Enter));
            game.Platform.Input.Post(new KeyReleased(Key.Enter));
        }

        game.Run(seconds: 0.3);
        // After 0.3 seconds the opponent is visible only if Enter cut the way short. The player's
        // own hero is hidden in both cases, so the key doesn't skip the whole introduction.
        Assert.Equal((skips, false), (Shows(player.EnemyHero), Shows(player.Hero)));

        game.RunUntil(() => Shows(player.Hero));
        Assert.True(Shows(player.EnemyHero));
        player.RunUntilMayAct();
        // The introduction must hand the view back, so that the main camera is live once the
        // player may act.
        Assert.Same(player.Module<ICameraModule>().MainVirtualCamera, game.Platform.Scenes.FindAll<CameraDirector>().Single().Live);
    }

    /// <summary>
    /// The portal is in row 4 on one board and in row 6 on the other. Its height is taken as a
    /// share of the screen's and may differ by 0.02 at most, so the flight must aim at the portal
    /// and not at a fixed row.
    /// </summary>
    [Fact]
    public void The_flight_over_the_board_ends_at_the_opponents_portal_in_whichever_row()
    {
        Assert.Equal(HeightAtTheEnd("......../......../......../L......R/......../......../........", "h4"),
            HeightAtTheEnd("......../.......R/......../......../......../L......./........", "h6"), tolerance: 0.02f);

        static float HeightAtTheEnd(string board, string portal)
        {
            using var match = DrawnMatch.OnBoard(board).Hero("ours", at: "b2").Hero("theirs", at: "g5").Begin();
            using var flight = match.Module<ICameraModule>().SpawnCameraContext<IntroductionCameraContext>(static shot => shot.Init(BoardSideId.Right));
            match.Game.Run(until: flight.Execute()!);
            return match.OnScreen(portal).Y / match.Game.Platform.Screen.Height;
        }
    }

    private static DrawnMatch Duel() => DrawnMatch.OnBoard("flat 9x5").Hero("ours", at: "d3").Hero("theirs", at: "e3").Begin();

    /// <summary>
    /// Both places are read from the view as it is at the moment of the call. No release is posted,
    /// so the pointer stays down.
    /// </summary>
    private static void Drag(DrawnMatch match)
    {
        match.Game.Platform.Input.Post(new PointerPressed(match.OnScreen("d3")));
        match.Game.Platform.Input.Post(new PointerMoved(match.OnScreen("e3")));
    }

    /// <summary>
    /// The unit is still on the board when this returns. Callers run frames to see it fall, or
    /// settle the match to see it gone.
    /// </summary>
    private static void Kill(DrawnMatch match, string unit) => match.Module<IStatsModule>().SetStatValue(match.Entity(unit).StatsPackId, EStat.HitPoints, 0);

    /// <summary>
    /// Needs a unit that is still on the board, as a removed one has no instance to ask.
    /// </summary>
    private static bool IsShown(DrawnMatch match, string unit) => match.Module<IEntityModule>().GetEntityInstance(match.Id(unit))!.Visual.Object.IsActive;

    /// <summary>
    /// Inactive portals are passed over, and Single throws unless exactly one active portal stands
    /// on the tile.
    /// </summary>
    private static PortalTile PortalOn(DrawnMatch match, string tile) =>
        match.Game.Platform.Scenes.FindAll<PortalTile>().Single(portal => portal.Object.IsActive && match.Grid.WorldToIndex(portal.Transform.Position) == match[tile]);
}
