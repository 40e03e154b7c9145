/*
 * Writes a level into a label through one of two terms, chosen by the caller's isLevelMax, and
 * colours it. The number overload formats its level and calls the string one, which passes over a
 * null label.
 */
using Fennow.Engine;
using Fennow.Engine.UI;

namespace Fennow.Game.UI.Framework.Texts;

/// <summary>The label that tells a card's level, the same on every screen.</summary>
public static class UILevelText
{
    public static void SetLevelText(Text? text, int level, bool isLevelMax, Color color) => SetLevelText(text, $"{level}", isLevelMax, color);

    public static void SetLevelText(Text? text, string level, bool isLevelMax, Color color)
    {
        if (text is null)
        {
            return;
        }

        text.SetTerm(isLevelMax ? "Screens/Generic/txtLevelMax" : "Screens/Generic/txtLevel", ("number", level));
        text.Color = color;
    }
}
