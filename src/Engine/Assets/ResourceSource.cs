using System.Reflection;

namespace Fennow.Engine.Assets;

/// <summary>
/// Files built into the program, readable before any content is there. A project embeds its folder <c>Resources</c>:
/// <code>&lt;EmbeddedResource Include="Resources/**" LogicalName="%(RecursiveDir)%(Filename)%(Extension)" /&gt;</code>
/// </summary>
public sealed class ResourceSource(params Assembly[] assemblies) : IContentSource
{
    public IEnumerable<string> Paths => assemblies.SelectMany(static assembly => assembly.GetManifestResourceNames()).Select(Normal);

    public byte[]? Read(string path)
    {
        foreach (var assembly in assemblies)
        {
            if (assembly.GetManifestResourceNames().FirstOrDefault(name => Normal(name) == path) is { } name)
            {
                using var stream = assembly.GetManifestResourceStream(name)!;
                var bytes = new byte[stream.Length];
                stream.ReadExactly(bytes);
                return bytes;
            }
        }

        return null;
    }

    private static string Normal(string name) => name.Replace('\\', '/');
}
