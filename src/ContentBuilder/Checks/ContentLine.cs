namespace Fennow.ContentBuilder.Checks;

/// <summary>Finds the line of a file on which something stands, so that a finding leads there.</summary>
internal static class ContentLine
{
    public static int Of(string file, string text)
    {
        var content = File.ReadAllText(file);
        return At(content, Math.Max(0, content.IndexOf(text, StringComparison.Ordinal)));
    }

    public static int At(ReadOnlySpan<char> content, int position) => content[..position].Count('\n') + 1;
}
