namespace Fennow.Game.Tutorial.Prompts;

/// <summary>The way in which an arrow points, or the side of the screen on which a narration stands.</summary>
public enum ENarrativePromptDirection
{
    Down = 0,
    Up = 1,
    Left = 2,
    Right = 3,
}
