namespace Fennow.Server.Clans;

/// <summary>How many copies of a rarity one request gets, and what each earns its giver.</summary>
public sealed class GiftSettings
{
    public int maxCards;
    public int gold;
    public int experience;
}
