namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>When an action is suggested, and how each kind of action is shown.</summary>
public sealed class ActionSuggestionModuleConfig
{
    /// <summary>Seconds without an action.</summary>
    public required float SuggestionDelay { get; init; }

    /// <summary>A kind of action that has none is not suggested.</summary>
    public required IReadOnlyList<CompositeActionSuggestion> Suggestions { get; init; }
}
