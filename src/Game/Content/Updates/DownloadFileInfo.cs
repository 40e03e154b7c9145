namespace Fennow.Game.Content.Updates;

/// <summary>One file to fetch, from an absolute address to a local path.</summary>
/// <param name="Checksum">Its MD5 in lower-case hexadecimal digits; empty when it is not known.</param>
public sealed record DownloadFileInfo(string Source, string Destination, string Checksum, uint FileSize);
