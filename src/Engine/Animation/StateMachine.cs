using System.Text.Json.Serialization;

namespace Fennow.Engine.Animation;

/// <summary>
/// What an <see cref="Animator"/> plays, as data: states, and the ways between them. The name of a state is also a
/// trigger that leads to it from everywhere, unless a transition has a trigger of that name.
/// </summary>
public sealed class StateMachine
{
    /// <summary>The first one holds until something else is asked for.</summary>
    public List<AnimationState> States { get; } = [];

    /// <summary>Of those that could be taken, the first one is.</summary>
    public List<StateTransition> Transitions { get; } = [];

    /// <summary>Further machines that run beside this one, each with a current state of its own. This one is layer 0.</summary>
    public List<StateMachine> Layers { get; } = [];

    /// <summary>Seconds in which a figure goes over from one state's pose to the next one's.</summary>
    public float Blend { get; set; }

    /// <summary>The state that answers a trigger which nothing else does.</summary>
    public string? Fallback { get; set; }

    public AnimationState? Find(string? name)
    {
        foreach (var state in States)
        {
            if (state.Name == name)
            {
                return state;
            }
        }

        return null;
    }
}

/// <summary>A stretch of time in which things move and marks are passed.</summary>
public sealed class AnimationState
{
    public required string Name { get; init; }

    /// <summary>Shared by states that mean the same to whoever waits.</summary>
    public string Tag { get; init; } = "";

    /// <summary>In seconds.</summary>
    public float Length { get; init; }

    [JsonPropertyName("loop")]
    public bool Loops { get; init; }

    /// <summary>The state into which it runs on at its end, and which keeps what it changed. Without one it stays.</summary>
    public string? Next { get; init; }

    public List<Tween> Tweens { get; init; } = [];

    public List<TimedCall> Calls { get; init; } = [];
}

/// <summary>Something that happens at a moment of each pass through a state.</summary>
/// <param name="At">Seconds from the state's start.</param>
/// <param name="Text">What the receiver is told.</param>
/// <param name="Method">A public method of the nearest component that has it, at the animator or above it. Without one
/// this is a mark, see <see cref="Animator.Marked"/>.</param>
public sealed record TimedCall(float At, string Text = "", string? Method = null);
