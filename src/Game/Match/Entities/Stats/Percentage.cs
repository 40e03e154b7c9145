namespace Fennow.Game.Match.Entities.Stats;

/// <summary>The one way in which the rules take a fraction of a whole number.</summary>
public static class Percentage
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static int Of(int percent, int amount) => (int)MathF.Round(percent / 100f * amount);
}
