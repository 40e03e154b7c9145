namespace Fennow.Game.Toolkit.Texts;

/// <summary>Sorts names under their first letters.</summary>
public static class CharUtility
{
    // The game runs without the system's language data, and so the runtime cannot take a letter apart.
    private const string Accented = "ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜÝĀĂĄĆĈĊČĎĒĔĖĘĚĜĞĠĢĤĨĪĬĮİĴĶĹĻĽŃŅŇŌŎŐŔŖŘŚŜŞŠŢŤŨŪŬŮŰŲŴŶŸŹŻŽ";
    private const string Plain = "AAAAAACEEEEIIIINOOOOOUUUUYAAACCCCDEEEEEGGGGHIIIIIJKLLLNNNOOORRRSSSSTTUUUUUUWYYZZZ";

    /// <summary>The first letter in upper case; a Latin one without its accent.</summary>
    public static char GetFirstCharacterWithoutDiacritics(string inputString)
    {
        var first = char.ToUpperInvariant(inputString[0]);
        return Accented.IndexOf(first) is >= 0 and var place ? Plain[place] : first;
    }
}
