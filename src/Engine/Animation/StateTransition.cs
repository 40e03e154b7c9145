namespace Fennow.Engine.Animation;

/// <summary>A way into a state, taken by a trigger or as soon as parameters have certain values.</summary>
public sealed class StateTransition
{
    public required string To { get; init; }

    /// <summary>From everywhere when there is none.</summary>
    public string? From { get; init; }

    public string? Trigger { get; init; }

    /// <summary>What the parameters must be, all of them. A flag is 0 or 1, and what was never set is 0.</summary>
    public Dictionary<string, float> When { get; } = [];

    public Dictionary<string, float> Above { get; init; } = [];

    internal bool IsOpen(AnimationState current, Dictionary<string, float> parameters)
    {
        foreach (var (name, value) in When)
        {
            if (parameters.GetValueOrDefault(name) != value)
            {
                return false;
            }
        }

        foreach (var (name, value) in Above)
        {
            if (parameters.GetValueOrDefault(name) <= value)
            {
                return false;
            }
        }

        return From is null || From == current.Name;
    }
}
