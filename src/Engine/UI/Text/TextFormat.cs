namespace Fennow.Engine.UI;

/// <summary>How a text is set before any markup in it.</summary>
/// <param name="LineHeight">A fraction of the size.</param>
/// <param name="LetterSpacing">A fraction of the size, behind each character.</param>
/// <param name="Wraps">Breaks into lines at full size. Otherwise it stays on one line as long as shrinking helps.</param>
/// <param name="HasMarkup">Off for what other players write, who could otherwise imitate the game's own signs.</param>
/// <param name="WordSpacing">A fraction of the size, added to each space.</param>
public readonly record struct TextFormat(
    Font Font,
    float Size,
    float LineHeight = 1.2f,
    float LetterSpacing = 0,
    bool Wraps = false,
    bool HasMarkup = true,
    float WordSpacing = 0)
{
    private const float SmallestFraction = 0.8f;
    private const float SmallestSize = 26;

    /// <summary>How far the text may shrink to fit its box: long translations get a little smaller, but stay readable.</summary>
    internal float SmallestScale => Math.Min(1, Math.Max(SmallestFraction, SmallestSize / Size));
}
