namespace Fennow.Server.Cards;

/// <summary>What levels of cards cost and give, on the scale of common cards.</summary>
public sealed class CardLevelSettings
{
    public int goldPerSquaredLevel;

    /// <summary>Copies that each level takes, from the first.</summary>
    public int[] copies = [];
    public int experiencePerLevel;
}
