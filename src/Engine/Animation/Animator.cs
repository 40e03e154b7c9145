using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Engine.Animation;

/// <summary>
/// Plays a <see cref="StateMachine"/> on its object and those below it, with or without a frame. Whatever is asked of
/// it holds at once. Switched off itself, it pauses; when its object is, it goes back to its first state. In the
/// interface it runs on real time, so that a screen comes and goes also while the game stands still.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    private readonly Dictionary<string, float> parameters = [];
    private readonly Dictionary<string, Action<string>?> receivers = [];
    private AnimationLayer[]? layers;
    private int parameterVersion;
    private float heldSeconds;

    /// <summary>The text of a timed call that names no method.</summary>
    public event Action<string>? Marked;

    public StateMachine? Machine
    {
        get;
        set
        {
            Reset();
            (field, layers) = (value, null);
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>None without a machine.</summary>
    public IReadOnlyList<AnimationLayer> Layers => LayerArray;

    /// <summary>The current state of layer 0.</summary>
    public AnimationState? State => LayerArray is [var first, ..] ? first.State : null;

    private AnimationLayer[] LayerArray => layers ??= CreateLayers();

    public bool IsInTransition(int layer = 0) => layer < LayerArray.Length && LayerArray[layer].IsInTransition;

    /// <summary>
    /// Whether layer 0 will get to the state by itself and is not there yet. Who waits as long as this holds never waits
    /// for ever: it is false for an unknown state, after an unknown trigger and while the animator does not run.
    /// </summary>
    public bool IsOnWayTo(string state) => IsRunning && Exists && LayerArray is [var first, ..] && first.IsOnWayTo(state);

    /// <summary>A trigger that leads nowhere from the current state is dropped.</summary>
    /// <returns>False, and logged, when the machine does not know it.</returns>
    public bool SetTrigger(string trigger)
    {
        var isKnown = false;
        foreach (var layer in LayerArray)
        {
            isKnown |= layer.Knows(trigger);
            layer.Follow(trigger, parameters);
        }

        if (!isKnown && Machine?.Find(Machine.Fallback) is { } fallback)
        {
            LayerArray[0].Jump(fallback);
            return true;
        }

        return isKnown || Refuse("trigger", trigger);
    }

    /// <summary>Goes to the state without blending, on each layer that has it.</summary>
    /// <param name="normalizedTime">Where to begin: 0 is the state's start, 1 its end.</param>
    /// <returns>False, and logged, when there is no such state.</returns>
    public bool Play(string state, float normalizedTime = 0)
    {
        var isKnown = false;
        foreach (var layer in LayerArray)
        {
            if (layer.Machine.Find(state) is { } found)
            {
                isKnown = true;
                layer.Jump(found, Math.Clamp(normalizedTime, 0, 1) * found.Length, blends: false);
            }
        }

        return isKnown || Refuse("state", state);
    }

    public bool GetBool(string name) => GetFloat(name) != 0;

    public float GetFloat(string name) => parameters.GetValueOrDefault(name);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetInteger(string name, int value) => SetFloat(name, value);

    /// <summary>Transitions look at the parameters once a frame, so that several can be set together.</summary>
    public void SetFloat(string name, float value)
    {
        parameters[name] = value;
        parameterVersion++;
    }

    /// <summary>Stands still for so long, whatever its speed.</summary>
    public void Hold(float seconds) => heldSeconds = Math.Max(heldSeconds, seconds);

    public void Animate()
    {
        var seconds = (float)(Object.Transform is RectTransform ? Platform.Clock.RealFrameTime : Platform.Clock.FrameTime);
        var held = Math.Min(heldSeconds, seconds);
        heldSeconds -= held;
        Advance((seconds - held) * Math.Max(Speed, 0));
    }

    internal void Tell(AnimationLayer layer, Action<IStateBehaviour, AnimationLayer> tell)
    {
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IStateBehaviour behaviour)
            {
                tell(behaviour, layer);
            }
        }
    }

    internal void Make(TimedCall call)
    {
        if (call.Method is null)
        {
            Marked?.Invoke(call.Text);
            return;
        }

        if (!receivers.TryGetValue(call.Method, out var receiver))
        {
            receivers[call.Method] = receiver = FindReceiver(call.Method);
        }

        receiver?.Invoke(call.Text);
    }

    protected override void OnDisabled()
    {
        if (!Object.IsActive && Exists)
        {
            Reset();
        }
    }

    protected override void OnDestroyed() => Array.ForEach(layers ?? [], static layer => layer.Leave());

    private void Advance(float seconds)
    {
        foreach (var layer in LayerArray)
        {
            layer.FollowParameters(parameters, parameterVersion);
            layer.Advance(seconds);
        }
    }

    private void Reset() => Array.ForEach(layers ?? [], static layer => layer.Reset());

    private AnimationLayer[] CreateLayers() => Machine is null
        ? []
        : [.. Machine.Layers.Prepend(Machine).Where(static layer => layer.States.Count > 0).Select(layer => new AnimationLayer(this, layer))];

    private Action<string>? FindReceiver(string method)
    {
        for (var holder = Object; holder is not null; holder = holder.Parent)
        {
            foreach (var component in holder.Components)
            {
                var methods = TypeMembers.Of(component.GetType()).Methods(method);
                if (EventCall.Connect(typeof(Action<string>), component, methods, argument: null, static (_, _) => null) is Action<string> call)
                {
                    return call;
                }
            }
        }

        Platform.Log.Error($"The animation of \"{Object.Name}\" calls {method}, but nothing at or above it has such a public method.");
        return null;
    }

    private bool Refuse(string kind, string name)
    {
        Platform.Log.Warning($"The animation of \"{Object.Name}\" has no {kind} \"{name}\".");
        return false;
    }
}
