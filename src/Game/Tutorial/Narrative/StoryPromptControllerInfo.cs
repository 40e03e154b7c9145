using Fennow.Engine.Localisation;
using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Tutorial.Narrative;

/// <summary>A dialogue of at least one line. Whoever opens the prompt also closes it.</summary>
/// <param name="MinDisplayTime">The seconds for which each line ignores the player.</param>
/// <param name="OnDone">Runs when the last line has been dismissed and the speakers begin to leave.</param>
public sealed record StoryPromptControllerInfo(IReadOnlyList<StoryStep> Steps, float MinDisplayTime, Action OnDone) : IScreenControllerInfo;

/// <summary>One line of a dialogue.</summary>
public sealed class StoryStep
{
    public enum EStorySide
    {
        Rodezuzu = 0,
        Vorira = 1,
        Rivu = 2,
    }

    public EStorySide StorySide { get; init; }

    [Term]
    public required string Text { get; init; }
}
