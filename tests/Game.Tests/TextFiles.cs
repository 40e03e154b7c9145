using System.Text;
using Fennow.Engine.Assets;

namespace Fennow.Game.Tests;

/// <summary>Files that a test writes in place: <c>Assets.Add(new TextFiles(("hand.xml", "&lt;Area/&gt;")))</c>.</summary>
internal sealed class TextFiles(params (string Path, string Text)[] files) : IContentSource
{
    private readonly Dictionary<string, string> files = files.ToDictionary();

    public IEnumerable<string> Paths => files.Keys;

    public byte[]? Read(string path) => files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null;
}
