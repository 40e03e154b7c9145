/*
 * Checks how pieces are walked, flown, shoved and teleported over a one-row board, and in which
 * order the rest of the match hears of it. Watch prepares the board and hangs listeners on the
 * piece on a1: a status, a clip watcher, a voice module and a handler for sent commands. They all
 * write into one journal, whose order is what the tests compare. The fields tileEffect and
 * isRooted are read by the status while a piece is under way, so a test sets them before it starts
 * the movement.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board.Systems;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Match.Status;
using Fennow.Game.Match.Status.Effects;
using Fennow.Game.Presentation.Camera.Contexts;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Board;

/// <summary>The boards here are one row, so the journal's tile 0 is a1, 1 is b1.</summary>
public sealed class BoardSystemTests
{
    /// <summary>
    /// What a walk or flight writes before its first clip. Shoves and teleports write statuses but
    /// no voice.
    /// </summary>
    private const string SetsOut = "statuses, voice move, ";

    /// <summary>
    /// The test framework makes a new instance for each case, so the journal and the two fields
    /// below start afresh.
    /// </summary>
    private readonly List<string> journal = [];

    /// <summary>What each tile does to who enters it.</summary>
    private Action? tileEffect;
    /// <summary>
    /// While true, the watching status forbids the piece to move.
    /// </summary>
    private bool isRooted;

    private string Journal => string.Join(", ", journal);

    /// <summary>
    /// A walker enters each tile on its way, a flyer only the one it lands on. A marked tile ends
    /// the move if it is free: b1! stops the hero on b1, but in Fe#. it is taken, and the flyer
    /// goes on to d1. Where the last tiles are taken, as in F.e#, the piece ends on the last free
    /// one before them. With no free tile it stays and reports nothing, and a path of its own tile
    /// alone does not even reach the statuses.
    /// </summary>
    [Theory]
    [InlineData("H...", "a1 b1 c1 d1", "d1", SetsOut + "walk, enter 1, enter 2, idle, enter 3, player 1 reports 3")]
    [InlineData("H...", "a1 b1! c1 d1", "b1", SetsOut + "walk, idle, enter 1, player 1 reports 1")]
    [InlineData("Fe#.", "a1 b1! c1 d1", "d1", SetsOut + "fly, land, idle, enter 3, player 1 reports 3")]
    [InlineData("F.e#", "a1 b1 c1 d1", "b1", SetsOut + "fly, land, idle, enter 1, player 1 reports 1")]
    [InlineData("Pe", "a1 b1", "a1", "statuses")]
    [InlineData("H.", "a1", "a1", "")]
    public void A_move_goes_step_by_step_to_a_free_tile_and_is_reported_once(string drawing, string path, string end, string expected)
    {
        using var board = Watch(drawing);

        Move(board, board.Hero, path);

        Assert.Equal((end, expected), (board.NameOf(board.Hero.Tile), Journal));
        // Height is left out here and checked on its own below, which shows that a flyer has come
        // down again.
        Assert.Equal(board.Grid.IndexToWorld(board[end]) with { Y = 0 }, board.Hero.Visual.Transform.Position with { Y = 0 });
        Assert.InRange(board.Hero.Visual.Transform.Position.Y, 0, 0.02f);
    }

    /// <summary>
    /// Roots that take hold on b1 end the walk there, and b1 is reported. With an enemy on b1 the
    /// piece cannot stay there and ends on c1. Death on b1 also ends the walk, but no report
    /// follows.
    /// </summary>
    [Theory]
    [InlineData("H...", false, "b1", "player 1 reports 1")]
    [InlineData("Pe..", false, "c1", "player 1 reports 2")]
    [InlineData("H...", true, "b1", "enter 1, idle")]
    public void Who_is_held_fast_on_the_way_reports_where_it_stands_and_who_dies_nothing(string drawing, bool dies, string end, string last)
    {
        using var board = Watch(drawing);
        tileEffect = dies ? () => Kill(board.Hero) : () => isRooted = true;

        Move(board, board.Hero, "a1 b1 c1 d1");

        Assert.Equal(end, board.NameOf(board.Hero.Tile));
        Assert.EndsWith(last, Journal);
    }

    [Fact]
    public void A_flyer_lands_once_also_where_the_tile_does_something()
    {
        using var board = Watch("F..");
        tileEffect = () => journal.Add("effect");

        Move(board, board.Hero, "a1 b1 c1");

        // The flyer passes b1 without entering it, and the report waits until the effect of c1 is
        // over.
        Assert.EndsWith("fly, land, idle, enter 2, effect, player 1 reports 2", Journal);
    }

    [Theory]
    [InlineData("e.", true)]
    [InlineData("u.", false)]
    public void The_camera_follows_the_opponents_unit_and_the_speaker_reports_for_either(string drawing, bool follows)
    {
        using var board = Watch(drawing);
        // Counted anew at each call, as it is asked once during the move and once after it.
        var cameras = () => board.Game.Platform.Scenes.FindAll<FollowTransformContext>().Count(static context => context.Exists);
        tileEffect = () => journal.Add($"{cameras()} follow");

        Move(board, board.PieceOn("a1"), "a1 b1");

        // Player 1 reports the move even when the unit belongs to the opponent; only the camera
        // makes a difference between the two.
        Assert.EndsWith($"{(follows ? 1 : 0)} follow, player 1 reports 1", Journal);
        Assert.Equal(0, cameras());
    }

    /// <summary>
    /// The minimum counts the starting tile: a1 b1 is enough for 2 but not for 3, and then nothing
    /// happens at all. Each step enters its tile and then reports the tile where the shove will
    /// end, so a shove to c1 reports 2 twice. A taken tile ends it one tile earlier, for a flyer
    /// too.
    /// </summary>
    [Theory]
    [InlineData("H..", "a1 b1 c1", 2, "c1", "statuses, enter 1, player 1 reports 2, enter 2, player 1 reports 2")]
    [InlineData("H.e", "a1 b1 c1!", 3, "b1", "statuses, enter 1, player 1 reports 1")]
    [InlineData("F.#.", "a1 b1 c1 d1", 2, "b1", "statuses, enter 1, player 1 reports 1")]
    [InlineData("Fe.", "a1 b1 c1", 2, "a1", "")]
    [InlineData("H..", "a1 b1 c1!", 2, "c1", "statuses, enter 1, player 1 reports 2, enter 2, player 1 reports 2")]
    [InlineData("H..", "a1 b1! c1", 2, "a1", "")]
    [InlineData("H.", "a1 b1", 3, "a1", "")]
    public void A_shove_ends_before_a_taken_tile_and_reports_its_end_at_each_step(string drawing, string path, int minimum, string end, string expected)
    {
        using var board = Watch(drawing);

        Shove(board, path, minimum);

        Assert.Equal((end, expected), (board.NameOf(board.Hero.Tile), Journal));
    }

    /// <summary>
    /// Roots set on b1 let the shove run on to d1, whereas death leaves the piece on b1 without a
    /// last report.
    /// </summary>
    [Theory]
    [InlineData(false, "d1")]
    [InlineData(true, "b1")]
    public void Death_stops_a_shove_on_the_way_but_roots_do_not(bool dies, string end)
    {
        using var board = Watch("H...");
        tileEffect = dies ? () => Kill(board.Hero) : () => isRooted = true;

        Shove(board, "a1 b1 c1 d1", 2);

        Assert.Equal(end, board.NameOf(board.Hero.Tile));
        Assert.Equal(!dies, Journal.EndsWith("player 1 reports 3", StringComparison.Ordinal));
    }

    /// <summary>
    /// The teleport passes over the blocked b1. It is reported either way; the flag decides only
    /// whether the tile's effect is set off.
    /// </summary>
    [Theory]
    [InlineData(true, "statuses, enter 2, player 1 reports 2")]
    [InlineData(false, "statuses, player 1 reports 2")]
    public void A_teleport_sets_off_the_tile_only_when_asked(bool triggers, string expected)
    {
        using var board = Watch("H#.");

        board.Game.Run(until: BoardSystem<TeleportEntityBoardSystem>().Teleport(board.Hero.Id, 2, triggers));

        Assert.Equal((2, expected), (board.Hero.Tile, Journal));
    }

    [Theory]
    [InlineData(false, "statuses, statuses, statuses, enter 1, player 1 reports 1")]
    [InlineData(true, "statuses, statuses, statuses")]
    public void Who_is_held_fast_can_only_be_shoved_and_the_dead_not_even_that(bool isDead, string expected)
    {
        using var board = Watch("H.");
        // Either roots or death is in place before the first attempt, never both.
        isRooted = !isDead;
        if (isDead)
        {
            Kill(board.Hero);
        }

        // Walk, teleport and shove are tried in turn. Each writes statuses even if it is then
        // refused, hence three of them; only the shove of a rooted piece gets to b1.
        Move(board, board.Hero, "a1 b1");
        board.Game.Run(until: BoardSystem<TeleportEntityBoardSystem>().Teleport(board.Hero.Id, 1, triggerOnTileEnter: true));
        Shove(board, "a1 b1", 2);

        Assert.Equal(expected, Journal);
    }

    private static T BoardSystem<T>()
        where T : EntityBoardSystem => GamePlayEngine.Module<IBoardModule>().BoardSystem<T>();

    /// <summary>
    /// Runs the game until the movement's routine has ended, so the journal is complete when the
    /// caller reads it.
    /// </summary>
    private static void Move(DrawnBoard board, DrawnPiece piece, string path) =>
        board.Game.Run(until: BoardSystem<MoveEntityBoardSystem>().Move(piece.Id, board.Read(path)));

    private static void Shove(DrawnBoard board, string path, int minimum) =>
        board.Game.Run(until: BoardSystem<ShoveEntityBoardSystem>().Shove(board.Hero.Id, board.Read(path), minimum));

    /// <summary>
    /// Sets the hit points straight to 0, with no blow or damage that could add to the journal.
    /// </summary>
    private static void Kill(DrawnPiece piece) => GamePlayEngine.Module<IStatsModule>().SetStatValue(piece.Entity.StatsPackId, EStat.HitPoints, 0);

    /// <summary>A board on which the journal hears all that the piece on a1 does, and every tile does something to it.</summary>
    private DrawnBoard Watch(string drawing)
    {
        // The voice module is registered in the prepare step, so that it stands in for the sound
        // while the board is set up.
        var board = new DrawnBoard(drawing, prepare: () => GameEngine.Register<ISfxModule>(new Voices(journal)));
        var (piece, status) = (board.PieceOn("a1"), new StatusDataId("watched"));
        // A zone needs a definition of its own; its use of tiles is taken over from the watched
        // piece.
        board.Match.Definitions.Add(new EntityDefinitionId("ZoneDefinition"), new EntityDefinition
        {
            Type = EEntityType.Blocker,
            BaseGridFlags = EGridFlag.DamageZone,
            TileUsePattern = piece.Entity.Definition!.TileUsePattern,
        });
        // With a single row the characters of the drawing and the tile numbers match, so each tile
        // gets a zone, a1 included.
        for (var tile = 0; tile < drawing.Length; tile++)
        {
            board.Match.Piece("zone", board.NameOf(tile), "Zone");
        }

        board.Match.Definitions.Add(status, new StatusDefinition { StatusData = new() { Id = status }, StatusEffectsData = [new WatchData(this)] });
        board.Match.Module<IStatusModule>().AddStatus(new StatusInfoToAdd(piece.Id, piece.Id, status));
        board.Match.Module<IAnimationModule>().GetEntityAnimation(piece.Id)!.Object.Add(new Clips(journal));
        board.Match.Local.Client.CommandRaised += command =>
        {
            // Other commands are passed over; only position reports go into the journal.
            if (command is UpdateEntityPositionDto report)
            {
                journal.Add($"player {report.args!.owner.Id} reports {report.tile}");
            }
        };
        // Comes last, so that whatever the setup has written is dropped and the journal begins
        // with the movement under test.
        journal.Clear();
        return board;
    }

    private sealed class WatchData(BoardSystemTests test) : BaseStatusEffectData
    {
        internal override BaseStatusEffect CreateEffect(CompositeStatus status) => new Watcher(status, test);
    }

    private sealed class Watcher(CompositeStatus status, BoardSystemTests test) : BaseStatusEffect(status)
    {
        public override bool HasRestriction(EStatusRestriction restriction) => restriction == EStatusRestriction.NoMove && test.isRooted;

        /// <summary>
        /// Returning null gives the caller nothing to wait for.
        /// </summary>
        public override IEnumerator? OnEntityMoved(EntityId moverId)
        {
            test.journal.Add("statuses");
            return null;
        }

        public override IEnumerator OnEnterTile(EntityId entityId, int tile)
        {
            // Notes the tile first and sets off the effect 0.1 seconds later. A movement that did
            // not wait for this routine would report too early, and the order in the journal would
            // show it.
            test.journal.Add($"enter {tile}");
            yield return new WaitForSeconds(0.1f);
            test.tileEffect?.Invoke();
        }
    }

    /// <summary>Notes each change of the figure's clip but its death.</summary>
    private sealed class Clips(List<string> journal) : Component, IStateBehaviour
    {
        /// <summary>
        /// Begins as idle, so the clip that plays before the piece sets out is not noted.
        /// </summary>
        private string last = "idle";

        public void OnStateEnter(AnimationLayer layer)
        {
            // A clip that is entered again is noted once. Death is passed over without becoming
            // the last clip.
            if (layer.State.Name is var name and not "death" && name != last)
            {
                journal.Add(last = name);
            }
        }

        public void OnStateUpdate(AnimationLayer layer)
        {
        }

        public void OnStateExit(AnimationLayer layer)
        {
        }
    }

    private sealed class Voices(List<string> journal) : BaseModule, ISfxModule
    {
        public override string Id => nameof(ISfxModule);

        public void RaiseEvent(VoEventId eventId, EntityDefinitionId definitionId) => journal.Add($"voice {eventId.Name}");

        /// <summary>
        /// Goes through RaiseEvent, so a cast is written as voice castSpell.
        /// </summary>
        public void RaiseCastEvent(EntityDefinitionId definitionId, SpellId spellId) => RaiseEvent(VoEventId.castSpell, definitionId);

        protected override IEnumerator Initialize_Internal()
        {
            yield break;
        }
    }
}
