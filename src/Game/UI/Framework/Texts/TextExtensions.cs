using Fennow.Engine.UI;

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
}
