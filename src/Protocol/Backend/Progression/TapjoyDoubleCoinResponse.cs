namespace Fennow.Protocol.Backend.Progression;

/// <summary>Pushed when a video has doubled the gold of a match.</summary>
public sealed class TapjoyDoubleCoinResponse
{
    public int coins;
}
