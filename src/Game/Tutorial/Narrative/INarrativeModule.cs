using Fennow.Game.Core.Modules;
using Fennow.Game.Tutorial.Prompts;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>Opens the narrative prompt, writes into it and closes it.</summary>
public interface INarrativeModule : IBaseModule
{
    void StartNarrativeSequence();

    void EndNarrativeSequence();

    /// <summary>Both texts are in the player's language. It needs a sequence whose prompt has been loaded.</summary>
    void DisplayNarrative(string title, string description, ENarrativePromptDirection direction);
}
