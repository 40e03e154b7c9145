namespace Fennow.Game.Content;

/// <summary>The address of a folder of content, to which names can be joined.</summary>
public readonly record struct ServerUrl(string Url)
{
    public const string FileScheme = "file:///";

    public static implicit operator string(ServerUrl url) => url.Url;

    /// <summary>The local path behind an address, which is <see cref="FileScheme"/> and a path, or just a path.</summary>
    public static string PathOf(string url) => url.StartsWith(FileScheme, StringComparison.Ordinal) ? url[FileScheme.Length..] : url;

    public ServerUrl Combine(params string[] folders) => new(string.Join('/', [Url.TrimEnd('/'), .. folders]));

    public override string ToString() => Url;
}
