/*
 * Checks how pieces on the board look and move: their animations and the waits on them, their
 * figures by day and night, effects, and death. Each test draws a tiny board, begins a match and
 * reaches the modules through it. Time passes only when the test runs the game, so the numbers of
 * frames and seconds decide which moment is checked.
 */
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Tasks;
using Fennow.Engine.World;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Stats;
using Fennow.Game.Presentation.Effects;
using Fennow.Game.Presentation.Pieces;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Tests.Match;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Tests.Presentation;

public sealed class PieceTests
{
    /// <summary>
    /// Marks are matched by exact case. "hit" is reached between 0.2 and 0.6 seconds into the blow,
    /// while "Hit" matches nothing, so that wait gives up after five seconds and leaves one error.
    /// </summary>
    [Theory]
    [InlineData("BasicMeleeAttack", "hit", 0.2, 0.6, 0)]
    [InlineData("BasicMeleeAttack", "Hit", 5, 5.1, 1)]
    public void A_wait_for_a_mark_ends_with_it_or_after_five_seconds(string animation, string mark, double earliest, double latest, int errors)
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("ours", at: "a1").Begin();
        var (animations, clock) = (match.Module<IAnimationModule>(), match.Game.Platform.Clock);
        var start = clock.GameTime;

        animations.PlayAnim(match.Id("ours"), new AnimId(animation));
        match.Game.Run(until: animations.GetEntityAnimation(match.Id("ours"))!.WaitForAnimEvent(mark, match.Id("ours"), ignoreDeath: false));

        Assert.InRange(clock.GameTime - start, earliest, latest);
        Assert.Equal(errors, match.TakeErrors().Length);
    }

    [Fact]
    public void A_hero_has_the_visual_class_that_its_definition_names()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1", "Rodezuzu").Hero("theirs", at: "c1", "Veredaro").Begin();

        string VisualOf(string unit) => match.Module<IEntityModule>().GetEntityInstance(match.Id(unit))!.Visual.GetType().Name;
        // The names are those of the runtime types, so Veredaro must have plain EntityVisual and
        // not a class derived from it.
        Assert.Equal((nameof(RodezuzuEntityVisual), nameof(EntityVisual)), (VisualOf("ours"), VisualOf("theirs")));
    }

    [Fact]
    public void A_mark_that_came_in_the_same_slow_frame_as_the_one_before_is_not_missed()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("ours", at: "a1").Begin();
        var animation = match.Module<IAnimationModule>().GetEntityAnimation(match.Id("ours"))!;
        FrameTask Wait(string mark) => animation.WaitForAnimEvent(mark, match.Id("ours"), ignoreDeath: false);

        animation.Play(new AnimId("BasicMeleeAttack"));
        var swing = Wait("swing");
        // Half a second takes the clip past both marks before the wait for "swing" is followed up.
        // The wait for "hit" is asked for only then, and must be over at once.
        match.Game.Run(seconds: 0.5);
        match.Game.Run(until: swing);
        Assert.True(Wait("hit").IsOver);

        animation.Play(new AnimId("BasicMeleeAttack"));
        // Playing the clip again forgets the marks of the last time; otherwise this wait would end
        // before the new blow lands.
        Assert.False(Wait("hit").IsOver);
    }

    [Theory]
    [InlineData("FX_SelectedCharacter::bone=hand::duration=5", "hand")]
    [InlineData("FX_SelectedCharacter::colour=red", null)]
    public void A_clip_sounds_and_shows_an_effect_where_it_says(string effect, string? point)
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Begin();
        var heard = match.Game.Platform.RecordSounds();
        var animation = match.Module<IAnimationModule>().GetEntityAnimation(match.Id("ours"))!;
        // The calls are added to the state before it is played, at 0.1 seconds, and the five
        // frames below carry the clip past them.
        animation.Animator.Machine!.Find("attack")!.Calls.AddRange([new TimedCall(0.1f, "unit_Fall", "sfx"), new TimedCall(0.1f, effect, "vfx")]);

        animation.Play(new AnimId("Attack"));
        match.Game.Run(frames: 5, seconds: 0.1);

        var shown = animation.Object.GetInChildren<VfxObject>()!;
        Assert.Equal("FX_SelectedCharacter", $"{shown.VfxId}");
        // With "bone=hand" the effect sits at that point of the figure. The other effect names no
        // bone, so it sits at the piece's own position.
        Assert.InRange(Vector3.Distance(point is null ? animation.Transform.Position : animation.Object.Get<Figure>()!.Point(point), shown.Position), 0, 0.01f);
        Assert.Contains(heard, static file => file.Contains("unit_Fall"));
    }

    [Fact]
    public void A_wait_for_the_end_of_an_animation_ends_when_its_state_is_left_or_its_figure_is_gone()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("ours", at: "a1").Begin();
        var animations = match.Module<IAnimationModule>();

        var blow = animations.PlayAnim(match.Id("ours"), new AnimId("BasicMeleeAttack"))!;
        // Null means there is nothing to wait for: the state is already entered when PlayAnim
        // returns.
        Assert.Null(blow.WaitForBegin());
        match.Game.Run(until: blow.WaitForEnd()!);
        Assert.Equal(FigureStateMachine.Idle, animations.GetEntityAnimation(match.Id("ours"))!.Animator.State?.Name);

        var end = animations.PlayAnim(match.Id("ours"), new AnimId("Run"))!.WaitForEnd()!;
        match.Game.Run(frames: 200);
        // Running doesn't end by itself, even after 200 frames. Only the removal of the entity
        // below can end this wait.
        Assert.False(end.IsOver);
        match.Module<IEntityModule>().RemoveEntity(match.Id("ours"));
        match.Game.Run(until: end);
    }

    [Fact]
    public void Heroes_and_gems_show_one_figure_and_change_it_at_nightfall()
    {
        using var match = DrawnMatch.OnBoard("#..").Hero("ours", at: "b1", "Vorira").Piece("gem", at: "c1", "Gem").Begin();
        // Lists the models of all running figures, so a piece that showed its day and night
        // figures together would add a word and fail the comparison.
        string Figures() => string.Join(' ', match.Module<IEntityModule>().Entities
            .SelectMany(piece => match.Module<IEntityModule>().GetEntityInstance(piece.Id)!.GetComponentsInChildren<Figure>())
            .Where(static figure => figure.IsRunning)
            .Select(static figure => figure.Model));
        Assert.Equal("voriraday SunGem", Figures());

        match.NextTurnAt(dayStep: 8);
        // The turn at step 8 has begun, but the figures don't change with it at once.
        Assert.Equal("voriraday SunGem", Figures());

        // The night comes from the right.
        for (var frame = 0; Figures() == "voriraday SunGem" && frame < 200; frame++)
        {
            match.Game.Run();
        }

        // The gem on c1 lies to the right of the hero on b1, so it changes first and the hero is
        // still in its day figure.
        Assert.Equal("voriraday MoonGem", Figures());
        match.Game.Run(frames: 60);
        Assert.Equal("voriranight MoonGem", Figures());
    }

    [Fact]
    public void A_hireling_dies_to_the_end_when_its_sequence_is_cut_short()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("theirs", at: "a1").Begin();
        var sequences = match.Module<IScriptedSequenceModule>();
        match.Module<IStatsModule>().SetStatValue(match.Entity("theirs").StatsPackId, EStat.HitPoints, 0);
        match.Game.Run(frames: 10);

        sequences.ToggleOptionalEvent(false);
        // Idle replaces the animation of dying. The death must neither stall nor finish early
        // because of it: the hireling is still there ten frames later and gone after another 90.
        match.Module<IAnimationModule>().PlayAnim(match.Id("theirs"), new AnimId("Idle"));
        match.Game.Run(frames: 10);
        Assert.Equal((true, true), (match.Has("theirs"), sequences.IsKilling));

        match.Game.Run(frames: 90);
        Assert.Equal((false, false), (match.Has("theirs"), sequences.IsKilling));
    }

    [Fact]
    public void A_thing_that_can_be_fetched_lights_its_tile_by_night_only()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hero("ours", at: "a1").Piece("potion", "c1", "HealthPotion").Begin();
        var potion = match.Module<IEntityModule>().GetEntityInstance(match.Id("potion"))!.Visual.Object;
        Assert.False(potion.Find("shine")!.IsActive);

        // Step 8 is night, as the change of figures above shows.
        match.NextTurnAt(dayStep: 8);
        Assert.True(potion.Find("shine")!.IsActive);
    }

    [Fact]
    public void A_unit_on_a_taken_tile_is_reported()
    {
        using var match = DrawnMatch.OnBoard("flat 3x1").Hireling("ours", at: "a1").Hireling("lost", at: "a1").Begin();

        // Tile 0 is a1. Single also demands that the clash is reported once, not once for each of
        // the two hirelings.
        Assert.Contains("is put on tile 0, which is taken.", Assert.Single(match.TakeErrors()), StringComparison.Ordinal);
    }
}
