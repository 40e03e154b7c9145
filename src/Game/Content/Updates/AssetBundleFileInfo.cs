namespace Fennow.Game.Content.Updates;

/// <summary>One bundle of a release.</summary>
/// <param name="Checksum">The file's MD5 in lower-case hexadecimal digits, which also ends its name.</param>
/// <param name="FileSize">In bytes.</param>
public sealed record AssetBundleFileInfo(string AssetBundleName, string Checksum, int FileSize)
{
    /// <summary>Where the bundle lies, on the server as in the cache.</summary>
    public string FileName => $"{AssetBundleName}_{Checksum}";
}
