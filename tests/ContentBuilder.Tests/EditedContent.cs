using System.Text;
using Fennow.ContentBuilder.Definitions;
using Fennow.Engine.Assets;
using Fennow.Game.Core;

namespace Fennow.ContentBuilder.Tests;

/// <summary>
/// The game's own content, after an author has replaced the first occurrence of a text in one file. In both texts single
/// quotes stand for double ones.
/// </summary>
/// <param name="isEverywhere">All other occurrences are replaced too.</param>
internal sealed class EditedContent(string file, string before, string after, bool isEverywhere = false) : IContentSource
{
    private static readonly Lazy<DefinitionSet> shipped = new(static () => DefinitionSet.Read(new FolderSource(Installation.AuthoredContent)));

    private readonly FolderSource content = new(Installation.AuthoredContent);

    /// <summary>The game's definitions without any edit, read once for all tests: that takes long.</summary>
    public static DefinitionSet Definitions => shipped.Value;

    public IEnumerable<string> Paths => content.Paths;

    /// <summary>Where the edit begins.</summary>
    public int Line => Text.AsSpan(0, Start).Count('\n') + 1;

    private string Text => Encoding.UTF8.GetString(content.Read(file)!);

    private int Start => Text.IndexOf(Quoted(before), StringComparison.Ordinal) is >= 0 and var start
        ? start
        : throw new InvalidOperationException($"{file} no longer holds {before}.");

    public static string Quoted(string text) => text.Replace('\'', '"');

    public byte[]? Read(string path) => path == file
        ? Encoding.UTF8.GetBytes(isEverywhere ? Text.Replace(Quoted(before), Quoted(after)) : Text.Remove(Start, before.Length).Insert(Start, Quoted(after)))
        : content.Read(path);
}
