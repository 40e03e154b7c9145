using Fennow.Engine.Animation;

namespace Fennow.Engine.World;

/// <summary>
/// The state machine of a figure that brings none of its own: a state for each clip, with the clip's marks. Its
/// triggers are the clips' names, also with a capital, and those that the rig lists.
/// </summary>
public static class FigureStateMachine
{
    public const string Idle = "idle";

    public const string Hurt = "hurt";

    /// <summary>The mark at which a dying unit lands on the ground.</summary>
    public const string Fall = "fall";

    /// <summary>The mark at which a dead unit, having lain for a moment, begins to vanish.</summary>
    public const string Vanish = "vanish";

    /// <summary>The mark at the end of every clip that does not loop.</summary>
    public const string Done = "done";

    private const string Attack = "attack";
    private const string Death = "death";
    private const float BlendSeconds = 0.12f;

    /// <summary>Whether the state is one in which the figure falls and stays down.</summary>
    public static bool IsDeath(string state) => state.StartsWith(Death, StringComparison.Ordinal);

    internal static StateMachine Create(IReadOnlyDictionary<string, FigureClip> clips, Dictionary<string, ClipFile> rig)
    {
        var machine = new StateMachine { Blend = BlendSeconds, Fallback = Attack };
        foreach (var (name, clip) in clips.OrderBy(static clip => clip.Key != Idle))
        {
            machine.States.Add(new AnimationState
            {
                Name = name,
                Length = clip.Length,
                Loops = clip.Loops,
                Next = clip.Loops || IsDeath(name) ? null : Idle,
                Calls = clip.Loops ? [.. clip.Calls] : [.. clip.Calls, new TimedCall(clip.Length, Done)],
            });

            machine.Transitions.Add(new StateTransition { To = name, Trigger = char.ToUpperInvariant(name[0]) + name[1..] });
            if (rig.TryGetValue(name, out var written))
            {
                machine.Transitions.AddRange(written.Triggers.Select(trigger => new StateTransition { To = name, Trigger = trigger, Above = written.Above }));
            }
        }

        return machine;
    }
}
