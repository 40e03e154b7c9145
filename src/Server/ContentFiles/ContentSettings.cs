namespace Fennow.Server.ContentFiles;

public sealed class ContentSettings
{
    /// <summary>Clients load their content from here instead of their own folder.</summary>
    public bool serve;
}
