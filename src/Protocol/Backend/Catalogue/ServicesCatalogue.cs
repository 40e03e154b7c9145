namespace Fennow.Protocol.Backend.Catalogue;

/// <summary>
/// What the services must know of the game's content. The content builder writes it, the services read it;
/// numbers are backend numbers.
/// </summary>
public sealed class ServicesCatalogue
{
    public CatalogueHero[] heroes = [];
    public CatalogueAbility[] abilities = [];
    public CatalogueSkin[] skins = [];
    public CatalogueCard[] cards = [];
    public CatalogueMap[] maps = [];
    public CatalogueTier[] tiers = [];
    public CatalogueStage[] campaignStages = [];
    public CatalogueOpponent[] opponents = [];

    /// <summary>The cards and hirelings that a new player owns.</summary>
    public long[] startingCollection = [];

    /// <summary>Names that players cannot take, because computer players have them.</summary>
    public string[] aiNames = [];

    /// <summary>By the name of the chest's kind, the code by which the client knows its sprite.</summary>
    public Dictionary<string, string> chestCodes = [];

    /// <summary>The codes by which the client knows the sprites of gold packs, smallest first.</summary>
    public string[] goldPackCodes = [];
    public int[] clanLocations = [];

    /// <summary>So many abilities of a hero are his from the start and do not raise the price of the next.</summary>
    public int totalFreeAbility;
}
