using System.Text;

namespace Fennow.Game.Core.Texts;

public static class CharUtility
{
    /// <summary>The first letter in upper case, without its accent.</summary>
    public static char GetFirstCharacterWithoutDiacritics(string inputString) =>
        inputString.Normalize(NormalizationForm.FormD).ToUpperInvariant()[0];
}
