using Fennow.Protocol.Backend.Catalogue;
using Fennow.Protocol.Backend.Inventory;

namespace Fennow.Server.Settings;

/// <summary>The game's content by its numbers.</summary>
public sealed class Catalogue(ServicesCatalogue content)
{
    private readonly Dictionary<long, CatalogueHero> heroes = content.heroes.ToDictionary(hero => (long)hero.id);
    private readonly Dictionary<long, CatalogueCard> cards = content.cards.ToDictionary(card => (long)card.id);
    private readonly Dictionary<long, CatalogueSkin> skins = content.skins.ToDictionary(skin => skin.id);
    private readonly HashSet<string> aiNames = [.. content.aiNames];

    public ServicesCatalogue Content => content;

    public CatalogueHero? Hero(long id) => heroes.GetValueOrDefault(id);

    public CatalogueCard? Card(long id) => cards.GetValueOrDefault(id);

    public CatalogueSkin? Skin(long id) => skins.GetValueOrDefault(id);

    public CatalogueAbility? Ability(long hero, int order) =>
        Array.Find(content.abilities, ability => ability.heroId == hero && ability.order == order);

    /// <summary>Only exactly so: many are first names, which people may bear too.</summary>
    public bool IsAiName(string name) => aiNames.Contains(name);

    /// <summary>Names are the same when only case or blanks at the ends differ.</summary>
    public static string NameKey(string name) => name.Trim().ToUpperInvariant();

    public static CardRarity RarityOf(CatalogueCard card) => Enum.Parse<CardRarity>(card.rarity);
}
