namespace Fennow.Server.Matches;

/// <summary>What ranked matches give and take.</summary>
public sealed class ResultSettings
{
    public int trophyWin;
    public int trophyLoss;

    /// <summary>Up to this tier a defeat costs no trophies, so that two beginners soon see another board together.</summary>
    public int safeTier;
    public int goldWin;
    public int goldLoss;
}
