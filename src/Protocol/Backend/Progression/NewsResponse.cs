namespace Fennow.Protocol.Backend.Progression;

/// <summary>What the game's news tell of this host.</summary>
public sealed class NewsResponse
{
    /// <summary>The codes that everybody may know.</summary>
    public string[] codes = [];

    /// <summary>The names of the weekdays on which matches give gold twice.</summary>
    public string[] doubleCoinDays = [];
}
