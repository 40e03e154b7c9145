using System.Text;

namespace Fennow.Engine.Assets;

/// <summary>
/// Gives out the assets of one source by path, without file ending. An asset is read once: whoever asks for the same
/// path shares the same object.
/// </summary>
public sealed class AssetStore(IContentSource source, AssetReader reader, Log log)
{
    private readonly Dictionary<(string Path, Type Type), object?> assets = [];

    public IContentSource Source => source;

    public bool Has(string path) => source.Read(path + ".json") is not null;

    /// <summary>Null when there is no such asset; its faults are logged.</summary>
    public T? Find<T>(string path)
        where T : class
    {
        if (assets.TryGetValue((path, typeof(T)), out var known))
        {
            return (T?)known;
        }

        var file = path + ".json";
        T? asset = null;
        if (source.Read(file) is { } text)
        {
            List<Finding> findings = [];
            asset = reader.Read<T>(text, file, findings);
            findings.ForEach(finding => log.Error(finding.ToString()));
        }

        assets[(path, typeof(T))] = asset;
        return asset;
    }

    public T Get<T>(string path)
        where T : class => Find<T>(path) ?? throw new FileNotFoundException($"There is no usable {typeof(T).Name} at \"{path}.json\".");

    /// <summary>A whole text file, named with its ending; null when there is none.</summary>
    public string? FindText(string file) => source.Read(file) is { } text ? Encoding.UTF8.GetString(text) : null;

    /// <summary>Lets everything go; who asks again gets new objects.</summary>
    public void Clear() => assets.Clear();
}
