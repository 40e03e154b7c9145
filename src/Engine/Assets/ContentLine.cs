namespace Fennow.Engine.Assets;

/// <summary>Finds the line of a file on which something stands, so that a <see cref="Finding"/> leads there.</summary>
public static class ContentLine
{
    public static int Of(string file, string text) => In(File.ReadAllText(file), text);

    /// <summary>Where the text first stands; the first line when it does not.</summary>
    public static int In(string content, string text) => At(content, Math.Max(0, content.IndexOf(text, StringComparison.Ordinal)));

    public static int At(ReadOnlySpan<char> content, int position) => content[..position].Count('\n') + 1;
}
