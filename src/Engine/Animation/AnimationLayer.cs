namespace Fennow.Engine.Animation;

/// <summary>Where one layer of an <see cref="Animator"/> stands: its state, and how far into it.</summary>
public sealed class AnimationLayer
{
    private readonly Animator animator;
    private readonly TweenPlayer tweens;
    private float blendLeft;
    private bool isEntered;
    private bool isAtRest;

    // Calls up to this moment have been made. It lies before the start at first, so that a call at 0 is made too.
    private float calledUntil;

    // Counts the changes of state: whatever is called may ask for another one, and then the old pass must not go on.
    private int changes;

    // As of the last look at the parameters: the values given until then, and the changes of state.
    private (int Values, int Changes) followed = (-1, 0);

    internal AnimationLayer(Animator animator, StateMachine machine)
    {
        this.animator = animator;
        Machine = machine;
        State = machine.States[0];
        tweens = new TweenPlayer(animator.Object);
    }

    public AnimationState State { get; private set; }

    /// <summary>Seconds into the current pass; it stays at the end of a state that does not loop.</summary>
    public float Time { get; private set; }

    /// <summary>Passes through the state so far: 1.5 is the middle of the second one.</summary>
    public float NormalizedTime => Passes + (State.Length > 0 ? Time / State.Length : 1);

    /// <summary>The state that is still blended out, and the second at which it was left.</summary>
    public (AnimationState State, float Time)? Previous { get; private set; }

    /// <summary>How much of the current state shows beside the previous one, from 0 to 1.</summary>
    public float BlendFraction => Previous is null ? 1 : 1 - (blendLeft / Machine.Blend);

    public bool IsInTransition => Previous is not null;

    internal StateMachine Machine { get; }

    private int Passes { get; set; }

    /// <summary>Whether it will get to the state by itself, and is not there yet.</summary>
    public bool IsOnWayTo(string state) => State.Name == state ? IsInTransition : RunsInto(State, state);

    /// <summary>Goes back to the first state, which begins when the layer is next advanced.</summary>
    internal void Reset()
    {
        Leave();
        tweens.Restore();
        (State, Time, Passes, Previous) = (Machine.States[0], 0, 0, null);
    }

    internal void Leave()
    {
        changes++;
        if (isEntered)
        {
            isEntered = false;
            animator.Tell(this, static (behaviour, layer) => behaviour.OnStateExit(layer));
        }
    }

    internal void Jump(AnimationState state, float time = 0, bool blends = true)
    {
        tweens.Restore();
        Enter(state, time, blends);
    }

    /// <summary>Follows the trigger, if it leads somewhere from here.</summary>
    internal void Follow(string trigger, Dictionary<string, float> parameters)
    {
        var isNamed = false;
        foreach (var transition in Machine.Transitions)
        {
            isNamed |= transition.Trigger == trigger;
            if (transition.Trigger == trigger && transition.IsOpen(State, parameters) && Machine.Find(transition.To) is { } target)
            {
                Jump(target);
                return;
            }
        }

        if (!isNamed && Machine.Find(trigger) is { } state)
        {
            Jump(state);
        }
    }

    internal bool Knows(string trigger)
    {
        foreach (var transition in Machine.Transitions)
        {
            if (transition.Trigger == trigger)
            {
                return true;
            }
        }

        return Machine.Find(trigger) is not null;
    }

    /// <param name="version">Differs when a parameter does.</param>
    internal void FollowParameters(Dictionary<string, float> parameters, int version)
    {
        if (followed == (version, changes))
        {
            return;
        }

        followed = (version, changes);
        foreach (var transition in Machine.Transitions)
        {
            if (transition.Trigger is null && transition.IsOpen(State, parameters) && Machine.Find(transition.To) is { } target)
            {
                // A way from everywhere stays open after it was taken: it must not lead back to its start again and again.
                if (target != State && (transition.From is not null || !RunsInto(target, State.Name)))
                {
                    Jump(target);
                }

                return;
            }
        }
    }

    internal void Advance(float seconds)
    {
        if (!isEntered)
        {
            Enter(State, 0, blends: false);
        }

        blendLeft -= seconds;
        Previous = blendLeft > 0 ? Previous : null;
        if (!isAtRest)
        {
            Run(seconds);
        }

        animator.Tell(this, static (behaviour, layer) => behaviour.OnStateUpdate(layer));
    }

    private void Enter(AnimationState state, float time, bool blends)
    {
        Previous = blends && isEntered && Machine.Blend > 0 ? (State, Time) : null;
        Leave();
        (State, Time, Passes) = (state, time, 0);
        (blendLeft, calledUntil, isEntered, isAtRest) = (Machine.Blend, float.BitDecrement(time), true, false);
        tweens.Begin(state);
        tweens.Apply(state, time);
        animator.Tell(this, static (behaviour, layer) => behaviour.OnStateEnter(layer));
    }

    private void Run(float seconds)
    {
        // States without a length that lead in a ring would go on for ever; nothing sound needs more steps than these.
        for (var steps = 0; steps <= Machine.States.Count; steps++)
        {
            var rest = Time + seconds - State.Length;
            Time = Math.Min(Time + seconds, State.Length);
            var change = changes;
            tweens.Apply(State, Time);
            MakeCalls(change);
            if (rest < 0 || change != changes)
            {
                return;
            }

            seconds = rest;
            if (State is { Loops: true, Length: > 0 })
            {
                // A very long frame passes the marks of a loop once, not for each pass that it skips.
                (Time, calledUntil, seconds) = (0, -1, rest % State.Length);
                Passes += 1 + (int)(rest / State.Length);
            }
            else if (Machine.Find(State.Next) is { } next)
            {
                Enter(next, 0, blends: true);
            }
            else
            {
                isAtRest = true;
                return;
            }
        }
    }

    private void MakeCalls(int change)
    {
        var (calls, from) = (State.Calls, calledUntil);
        calledUntil = Time;
        for (var i = 0; i < calls.Count && change == changes; i++)
        {
            if (calls[i].At > from && calls[i].At <= Time)
            {
                animator.Make(calls[i]);
            }
        }
    }

    private bool RunsInto(AnimationState from, string target)
    {
        var state = from;
        for (var steps = 0; steps < Machine.States.Count && state is { Loops: false, Next: not null }; steps++)
        {
            if (state.Next == target)
            {
                return true;
            }

            state = Machine.Find(state.Next);
        }

        return false;
    }
}
