using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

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

    /// <summary>How the speaker looks, such as <c>cutouts/Vorira-angry</c>; calm without it.</summary>
    [SpriteName]
    public TextureId Figure { get; init; } = TextureId.Invalid;
}
