namespace Fennow.Engine;

/// <summary>Hands addresses to the player's browser or mail program, and nothing else to anything.</summary>
public static class UrlOpener
{
    public static bool Open(Platform platform, string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https" or "mailto")
        {
            platform.Device.ShowAddress(uri);
            return true;
        }

        platform.Log.Warning($"\"{address}\" is no address for a browser.");
        return false;
    }
}
