using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Texts;

/// <summary>Reads the addresses of local files.</summary>
public static class UrlUtility
{
    public static string GetFilenameFromUrl(string url)
    {
        var uri = new Uri(url);
        if (uri.IsFile)
        {
            return uri.Segments.LastOrDefault("");
        }

        GameEngine.Platform.Log.Error($"The provided URL ({url}) does not appear to point to a file!");
        return "";
    }

    /// <summary>The file's extension with its dot, whatever the name promises.</summary>
    public static string GetFilenameWithoutExtFromUrl(string url) => Path.GetExtension(GetFilenameFromUrl(url));
}
