namespace Fennow.Game.Content.Downloads;

/// <summary>One file to fetch, from an absolute address to a local path.</summary>
/// <param name="FileSize">In bytes; nothing much longer is fetched.</param>
/// <param name="FetchFileSize">Asks the server for the size instead.</param>
/// <param name="Timeout">Milliseconds for which the server may stay silent; zero or less takes a generous default.</param>
public sealed record FileDownloadRequest(string Source, string Destination, ulong FileSize = 0, bool FetchFileSize = false, int Timeout = 0);
