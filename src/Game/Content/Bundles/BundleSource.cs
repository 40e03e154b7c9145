using Fennow.Engine.Assets;

namespace Fennow.Game.Content.Bundles;

/// <summary>
/// A bundle as the platform reads it: a folder of its name. The file opens when it is first needed, so that texts,
/// figures and the parts of a template are found by their paths without anybody having asked for their bundle.
/// </summary>
internal sealed class BundleSource(string name, Func<string> address) : IContentSource
{
    private readonly string folder = name + "/";
    private BundleFile? file;

    public IEnumerable<string> Paths => TryOpen()?.EntryNames.Select(entry => folder + entry) ?? [];

    /// <summary>Why the file did not open. It is tried again after <see cref="Close"/>.</summary>
    public Exception? Error { get; private set; }

    public string PathOf(string assetName) => folder + assetName;

    /// <summary>A question about another folder leaves the file closed.</summary>
    public IEnumerable<string> PathsIn(string inner) =>
        inner.StartsWith(folder, StringComparison.Ordinal) ? Paths.Where(path => path.StartsWith(inner, StringComparison.Ordinal)) : [];

    public byte[]? Read(string path) => path.StartsWith(folder, StringComparison.Ordinal) ? TryOpen()?.Read(path[folder.Length..]) : null;

    public BundleFile? TryOpen()
    {
        if (file is not null || Error is not null)
        {
            return file;
        }

        try
        {
            file = BundleFile.Open(ServerUrl.PathOf(address()));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Error = new IOException($"AssetBundle load for [{address()}] failed with error: {error.Message}", error);
            Logger.Current.Exception(Error, $"Error accessing assetbundle at {address()}");
            AssetBundlePlugin.DistrustCache();
        }

        return file;
    }

    public void Close()
    {
        file?.Dispose();
        file = null;
        Error = null;
    }
}
