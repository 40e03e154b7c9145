using System.Text;
using Fennow.Engine.Templates;

namespace Fennow.Engine.Assets;

/// <summary>
/// Gives out assets and templates by path, without file ending, from all sources that are there. A file is read once:
/// whoever asks for the same path shares the same object.
/// </summary>
public sealed class AssetStore(AssetReader reader, Log log)
{
    private readonly List<IContentSource> sources = [];
    private readonly Dictionary<(string Path, Type Type), (object Asset, IContentSource Source)> assets = [];

    public event Action<IContentSource>? SourceAdded;

    public IReadOnlyList<IContentSource> Sources => sources;

    /// <summary>All files, with their endings.</summary>
    public IEnumerable<string> Paths => sources.SelectMany(static source => source.Paths).Distinct();

    /// <inheritdoc cref="IContentSource.PathsIn"/>
    public IEnumerable<string> PathsIn(string folder) => sources.SelectMany(source => source.PathsIn(folder)).Distinct();

    /// <summary>Where two sources have the same path, the earlier one gives it.</summary>
    public void Add(IContentSource source)
    {
        sources.Add(source);
        SourceAdded?.Invoke(source);
    }

    /// <summary>Also lets go of all that came from it.</summary>
    public void Remove(IContentSource source)
    {
        sources.Remove(source);
        Forget(source);
    }

    /// <summary>Lets go of all that came from the source; it is read again when somebody asks.</summary>
    public void Forget(IContentSource source)
    {
        foreach (var (key, _) in assets.Where(entry => entry.Value.Source == source).ToArray())
        {
            assets.Remove(key);
        }
    }

    /// <summary>Null when there is no such asset. What is faulty in it is left out and logged.</summary>
    public T? Find<T>(string path)
        where T : class
    {
        if (assets.TryGetValue((path, typeof(T)), out var known))
        {
            return (T)known.Asset;
        }

        var file = path + (typeof(T) == typeof(Template) ? Template.FileEnding : ".json");
        if (SourceOf(file, out var text) is not { } source)
        {
            return null;
        }

        List<Finding> findings = [];
        var asset = typeof(T) == typeof(Template)
            ? TemplateReader.Read(text, file, findings) as T
            : reader.Read<T>(text, file, findings);
        findings.ForEach(finding => log.Error(finding.ToString()));
        if (asset is not null)
        {
            assets[(path, typeof(T))] = (asset, source);
        }

        return asset;
    }

    public T Get<T>(string path)
        where T : class => Find<T>(path) ?? throw new FileNotFoundException($"There is no usable {typeof(T).Name} at \"{path}\".");

    /// <summary>Any file by its whole name; null when there is none.</summary>
    public byte[]? Read(string file) => SourceOf(file, out var content) is null ? null : content;

    public string? ReadText(string file) => Read(file) is { } text ? Encoding.UTF8.GetString(text) : null;

    private IContentSource? SourceOf(string file, out byte[] content)
    {
        foreach (var source in sources)
        {
            if (source.Read(file) is { } found)
            {
                content = found;
                return source;
            }
        }

        content = [];
        return null;
    }
}
