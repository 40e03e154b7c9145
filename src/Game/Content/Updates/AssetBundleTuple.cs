namespace Fennow.Game.Content.Updates;

/// <summary>One file of a release. The manifest has no checksum, and its size is 0: not known.</summary>
/// <param name="Name">On the server as in the cache.</param>
public sealed record AssetBundleTuple(string Name, string Checksum, long Size);
