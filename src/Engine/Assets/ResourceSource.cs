using System.Reflection;

namespace Fennow.Engine.Assets;

/// <summary>
/// Files built into the program, readable before any content is there. A project embeds its folder <c>Resources</c>:
/// <code>&lt;EmbeddedResource Include="Resources/**" LogicalName="%(RecursiveDir)%(Filename)%(Extension)" /&gt;</code>
/// </summary>
public sealed class ResourceSource(Assembly assembly) : IContentSource
{
    /// <summary>Their names in the program by path, because the runtime would list them anew for each file.</summary>
    private readonly Dictionary<string, string> names = assembly.GetManifestResourceNames().ToDictionary(static name => name.Replace('\\', '/'));

    public IEnumerable<string> Paths => names.Keys;

    public byte[]? Read(string path)
    {
        if (!names.TryGetValue(path, out var name))
        {
            return null;
        }

        using var stream = assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
