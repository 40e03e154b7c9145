using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Protocol.Backend.Catalogue;

public sealed class CatalogueCard
{
    public int id;
    public string name = "";

    /// <summary>The name of a <see cref="CardRarity"/>.</summary>
    public string rarity = "";

    /// <summary>What to add to the card's level to find it on the scale that all rarities share.</summary>
    public int levelDelta;

    /// <summary>The tier from which the card can be found.</summary>
    public int tier;
    public bool hireling;

    /// <summary>The categories of a spell, a bit for each.</summary>
    public int spellCategory;
    public bool targetable;
    public bool sunpop;
    public bool vivarirad;
    public bool enabled;
}
