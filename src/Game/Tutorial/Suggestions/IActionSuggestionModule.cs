using Fennow.Game.Match;

namespace Fennow.Game.Tutorial.Suggestions;

/// <summary>Shows a player who hesitates in a training battle what they could do next. It forces nothing.</summary>
public interface IActionSuggestionModule : IBaseGameplayModule
{
    void ToggleActionSuggestion(bool enabled);
}
