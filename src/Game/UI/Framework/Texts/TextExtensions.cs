using Fennow.Engine.Localisation;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.UI.Framework.Texts;

/// <summary>What screens keep doing with their texts.</summary>
public static class TextExtensions
{
    /// <summary>An empty text is switched off, so that it takes no room in its layout.</summary>
    public static void ShowUnlessEmpty(this Text text, string value)
    {
        text.Value = value;
        text.Object.SetActive(value.Length > 0);
    }

    /// <inheritdoc cref="ShowUnlessEmpty(Text, string)"/>
    public static void ShowUnlessEmpty(this Text text, Wording compose)
    {
        text.Compose(compose);
        text.Object.SetActive(text.Value.Length > 0);
    }

    /// <summary>Shows the term of a description, whose tags become icons and coloured words.</summary>
    public static void Describe(this Text text, string term) =>
        text.Compose(texts => GameEngine.Module<ITextIconModule>().IconizeAndColorize(texts[term], boldColorizeText: true));

    /// <summary>Over the outer columns of the board a word would reach beyond the window: it moves aside so far.</summary>
    /// <param name="viewportX">Of the place over which it is centred.</param>
    /// <param name="scale">Of the text in the window.</param>
    public static void KeepInWindow(this Text text, RectTransform window, float viewportX, float scale = 1)
    {
        var (place, half) = (viewportX * window.Size.X, text.Measure(Axis.Horizontal).Preferred / 2 * scale);
        text.Area.AnchoredPosition = text.Area.AnchoredPosition with { X = (Math.Clamp(place, half, window.Size.X - half) - place) / scale };
    }
}
