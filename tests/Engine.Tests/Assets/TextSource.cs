using System.Collections;
using System.Text;
using Fennow.Engine.Assets;

namespace Fennow.Engine.Tests.Assets;

/// <summary>Files that a test writes in place.</summary>
internal sealed class TextSource : IContentSource, IEnumerable<string>
{
    private readonly Dictionary<string, string> files = [];

    public IEnumerable<string> Paths => files.Keys;

    public string this[string path]
    {
        set => files[path] = value;
    }

    public byte[]? Read(string path) => files.TryGetValue(path, out var text) ? Encoding.UTF8.GetBytes(text) : null;

    public IEnumerator<string> GetEnumerator() => files.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
