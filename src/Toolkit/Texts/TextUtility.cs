namespace Fennow.Toolkit.Texts;

/// <summary>Changes one place of a text.</summary>
public static class TextUtility
{
    public static string ReplaceLastOccurrence(string source, string textToReplace, string replacement)
    {
        var place = source.LastIndexOf(textToReplace, StringComparison.InvariantCulture);
        return place < 0 ? source : source.Remove(place, textToReplace.Length).Insert(place, replacement);
    }
}
