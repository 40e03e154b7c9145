/*
 * Drives an Animator through small state machines written as JSON and checks its states, tweens,
 * transitions and calls. Create puts the machine and a view with one panel into the platform's
 * assets and instantiates the view, and Run moves a manual clock and runs a single frame. Time
 * passes only through Run, so the expected values can be worked out exactly. StateWitness sits on
 * the same object as the animator and writes down what it is told, which is how the order of
 * events is checked.
 */
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.Tests.Assets;
using Fennow.Engine.UI;

namespace Fennow.Engine.Tests.Animation;

public class AnimatorTests
{
    /// <summary>
    /// Tweened values are relative to the panel's rest, which is y = 100 and scale 2 in the view.
    /// Intro's y is added and its scale multiplied, so it starts at 60 and 1. The tween without a
    /// target works on the animator's own object.
    /// </summary>
    private const string Prompt = """
        { "states": [
            { "name": "Idle" },
            { "name": "Intro", "length": 1, "next": "Idle", "tweens": [{ "target": "panel", "y": [-40, 0], "scale": [0.5, 1], "ease": "Linear" }] },
            { "name": "Outro", "length": 1, "next": "Done", "tweens": [{ "alpha": [1, 0], "ease": "Linear" }] },
            { "name": "Done" } ] }
        """;

    private readonly ManualClock clock = new();
    private readonly Platform platform;
    private readonly List<string> messages = [];

    public AnimatorTests()
    {
        platform = new Platform(clock);
        // Without this the view could not name StateWitness, which lives in the test assembly.
        platform.ComponentTypes.Add(typeof(AnimatorTests).Assembly);
        platform.Log.Written += entry => messages.Add(entry.Message);
        platform.Scenes.Add("test");
    }

    [Fact]
    public void A_trigger_holds_at_once_and_the_state_moves_from_rest_and_runs_on()
    {
        var animator = Create(Prompt);
        var panel = (RectTransform)animator.Object.Find("panel")!.Transform;

        animator.SetTrigger("Intro");
        // No frame has run since the trigger, yet the state and its first values already hold: 100
        // - 40 = 60.
        Assert.Equal(("Intro", true, 60), (animator.State!.Name, animator.IsOnWayTo("Idle"), panel.AnchoredPosition.Y));
        Run(0.5);
        // Halfway, y is 100 - 20 = 80 and the scale is 2 * 0.75 = 1.5.
        Assert.Equal((80, 1.5f), (panel.AnchoredPosition.Y, panel.LocalScale.X));

        // Someone else moves the panel in the middle of the tween. That value must last and not be
        // drawn back to 100, while the untouched scale still ends at its rest of 2.
        panel.AnchoredPosition = new Vector2(0, 300);
        Run(0.5);
        Assert.Equal(("Idle", false, 300, 2), (animator.State.Name, animator.IsOnWayTo("Idle"), panel.AnchoredPosition.Y, panel.LocalScale.X));
    }

    [Fact]
    public void What_a_state_changed_stays_in_the_next_one_and_is_put_back_by_a_jump_or_by_hiding()
    {
        var animator = Create(Prompt);

        animator.SetTrigger("Outro");
        Run(5);
        Assert.Equal(("Done", 0), (animator.State!.Name, animator.Get<CanvasGroup>()!.Alpha));
        // The jump puts the alpha back to 1 before Outro applies. A quarter of the way from 1 to 0
        // is then 0.75, not something reckoned from the 0 left behind.
        animator.Play("Outro", 0.25f);
        Assert.Equal(0.75f, animator.Get<CanvasGroup>()!.Alpha);

        animator.Object.SetActive(false);
        Assert.Equal(("Idle", 1), (animator.State.Name, animator.Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void Nobody_waits_for_what_is_unknown_or_paused()
    {
        var animator = Create(Prompt);

        Assert.False(animator.SetTrigger("Dance") || animator.Play("Dance") || animator.IsOnWayTo("Done"));
        // All three calls return false, so none is skipped by the short circuit. The trigger and
        // the jump each leave a message, and merely asking for the way leaves none.
        Assert.Equal(2, messages.Count);

        animator.SetTrigger("Outro");
        animator.IsEnabled = false;
        Run(5);
        // Done is still the next state, but a disabled animator will not get there, so whoever
        // waits for it must be told no.
        Assert.Equal(("Outro", false), (animator.State!.Name, animator.IsOnWayTo("Done")));
    }

    [Fact]
    public void Marks_calls_and_behaviours_are_told_in_order_also_in_one_long_frame()
    {
        var animator = Create("""
            { "fallback": "attack", "blend": 0.25, "states": [
                { "name": "idle", "length": 1, "loop": true, "calls": [{ "at": 0.5, "text": "breath" }] },
                { "name": "attack", "length": 1, "next": "idle", "calls": [{ "at": 0, "text": "swing" }, { "at": 1, "method": "OnHit", "text": "hard" }] } ] }
            """);
        var witness = animator.Get<StateWitness>()!;
        animator.Marked += witness.Story.Add;
        Run(0.75);
        // The loop is now at 1.75 and has passed 0.5 and 1.5, which makes two breaths. The rest,
        // 0.75, is the time kept for the state that is blended out.
        Run(1);

        // There is no such state, so the fallback takes the trigger and it counts as accepted.
        Assert.True(animator.SetTrigger("somersault"));
        Assert.Equal(("idle", 0.75f), (animator.Layers[0].Previous?.State.Name, animator.Layers[0].Previous?.Time));
        animator.Speed = 2;
        // At double speed this is 1.25 seconds in one frame: all of attack and 0.25 of idle. The
        // hit at the very end must come before the exit, and no breath is due yet.
        Run(0.625);

        Assert.Equal(["enter idle", "breath", "breath", "exit idle", "enter attack", "swing", "hit hard", "exit attack", "enter idle"], witness.Story);
        Assert.Equal(0.25f, animator.Layers[0].NormalizedTime);
    }

    [Fact]
    public void Layers_keep_their_own_states_and_parameters_open_a_way_once()
    {
        var animator = Create("""
            { "states": [{ "name": "Off" }, { "name": "Lighting", "length": 1, "next": "On" }, { "name": "On" }],
              "transitions": [{ "to": "Lighting", "when": { "isOn": 1 } }, { "to": "Off", "when": { "isOn": 0 } }],
              "layers": [{ "states": [{ "name": "Enabled" }, { "name": "Disabled", "tweens": [{ "target": "panel", "active": [false] }] }],
                           "transitions": [{ "trigger": "Lock", "from": "Enabled", "to": "Disabled" }] }] }
            """);

        animator.SetBool("isOn", true);
        animator.SetTrigger("Lock");
        Run(1);
        // The way to Lighting names no state to come from, so it would fit from On as well. This
        // extra frame shows that the unchanged parameter doesn't open it again.
        Run(0.1);
        Assert.Equal(["On", "Disabled"], animator.Layers.Select(static layer => layer.State.Name));

        animator.SetBool("isOn", false);
        Run(0.1);
        // The first layer has moved on, but the panel stays hidden because the second layer is
        // still in Disabled.
        Assert.Equal(("Off", false), (animator.State!.Name, animator.Object.Find("panel")!.IsActiveSelf));
    }

    [Fact]
    public void A_parameter_set_earlier_opens_a_way_from_a_state_as_soon_as_that_is_reached()
    {
        var animator = Create("""
            { "states": [{ "name": "Rest" }, { "name": "Rise", "length": 0.5, "next": "Top" }, { "name": "Top" }, { "name": "Fall" }],
              "transitions": [{ "from": "Top", "to": "Fall", "when": { "isHeavy": 1 } }] }
            """);

        animator.SetBool("isHeavy", true);
        Run(1);
        // The parameter already fits, but the way starts at Top, so nothing happens in Rest.
        Assert.Equal("Rest", animator.State!.Name);

        animator.SetTrigger("Rise");
        Run(0.5);
        Run(0.1);
        Assert.Equal("Fall", animator.State.Name);
    }

    [Fact]
    public void A_running_loop_allocates_nothing()
    {
        Create("""{ "states": [{ "name": "Glow", "length": 0.1, "loop": true, "tweens": [{ "target": "panel", "rotation": [0, 360], "color": ["#000", "#FFF"], "alpha": [0, 1] }] }] }""");
        // Two runs beforehand, each going round the loop of 0.1 seconds more than once, let
        // anything made on first use be made before measuring.
        Run(0.25);
        Run(0.25);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(0.25);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void The_check_names_the_line_of_an_unknown_state()
    {
        // Just the reference is changed and the state Done keeps its name, so the check can
        // suggest it. Outro stands on the fourth line of the machine.
        platform.Assets.Add(new TextSource { ["animations/Test.json"] = Prompt.Replace("\"next\": \"Done\"", "\"next\": \"Dome\"") });

        Assert.Equal("animations/Test.json:4: Dome: There is no such state. Write \"Done\".", Assert.Single(AnimationCheck.Run(platform)).ToString());
    }

    private Animator Create(string machine)
    {
        platform.Assets.Add(new TextSource
        {
            ["animations/Test.json"] = machine,
            ["view.xml"] = """
                <Area class="Animator" machine="animations/Test">
                  <Component class="StateWitness"/>
                  <Image name="panel" size="10" offset="0 100" scale="2"/>
                </Area>
                """,
        });
        return platform.Assets.Get<Template>("view").Instantiate<Animator>(platform);
    }

    private void Run(double seconds)
    {
        // The clock moves first, so the frame sees the whole span as one step. Tests that need a
        // second frame call Run twice.
        clock.Move(seconds);
        platform.RunFrame();
    }
}

/// <summary>
/// Told of states through IStateBehaviour, while OnHit is called by the name given in the machine's
/// JSON, so renaming it breaks that call. Updates are left out of the story, since their number
/// depends on the frames.
/// </summary>
public sealed class StateWitness : Component, IStateBehaviour
{
    public List<string> Story { get; } = [];

    public void OnHit(string how) => Story.Add($"hit {how}");

    public void OnStateEnter(AnimationLayer layer) => Story.Add($"enter {layer.State.Name}");

    public void OnStateUpdate(AnimationLayer layer)
    {
    }

    public void OnStateExit(AnimationLayer layer) => Story.Add($"exit {layer.State.Name}");
}
