/*
 * Answers what a player owns, which cards and skins exist, and the request to raise a card. The
 * inventory comes from the request's player, while the card and skin lists are built from the
 * catalogue on each request and are the same for everybody. Only the upgrade changes anything, and
 * CardUpgrades decides on it.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Server.Hosting;
using Fennow.Server.Progression;
using Fennow.Server.Settings;

namespace Fennow.Server.Cards;

/// <summary>The part of the inventory service that is about what players own, and what there is to own.</summary>
internal sealed class CardRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly ServerClock clock = services.Clock;
    private readonly CardUpgrades upgrades = new(services.Rules, services.Clock, new Experience(services.Rules, services.Quests));

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.InventoryFull, request => request.Player.Inventory(clock));
        router.Read(WebServiceURL.CardFull, _ => Cards());
        router.Read(WebServiceURL.SkinsFull, _ => Skins());
        // A missing number becomes 0 and is looked up like any other id, so it ends in the
        // NotOwned refusal unless the player has a card 0.
        router.Change(WebServiceURL.UpdateCardFormat, request => upgrades.Upgrade(request.Player, request.Number(0) ?? 0));
    }

    /// <summary>
    /// Disabled cards are listed too, with enabled and giveable both false, so a client still
    /// learns the name and rarity of a card that is switched off.
    /// </summary>
    private GetCardResponse Cards()
    {
        var content = rules.Catalogue.Content;
        return new GetCardResponse
        {
            cards = [.. content.cards.Select(card => new CardDto
            {
                id = card.id,
                name = card.name,
                tier = card.tier,
                rarity = card.rarity,
                type = card.hireling ? "HIRELING" : "SPELL",
                spellType = card.spellCategory,
                enabled = card.enabled,
                giveable = card.enabled,
                targetable = card.targetable,
                vivarirad = card.vivarirad,
                sunpop = card.sunpop,
                startingCard = content.startingCollection.Contains(card.id),
            })],
        };
    }

    private GetSkinResponse Skins()
    {
        // Both skins of each hero count as defaults: a hero with day skin 10 and night skin 11
        // puts both ids in the set. Gathered once, so that each skin below costs one lookup.
        var defaults = rules.Catalogue.Content.heroes.SelectMany(hero => new[] { hero.daySkin, hero.nightSkin }).ToHashSet();
        return new GetSkinResponse
        {
            skins = [.. rules.Catalogue.Content.skins.Select(skin => new SkinDto
            {
                id = skin.id,
                name = skin.name,
                heroId = skin.heroId,
                type = skin.type,
                enabled = skin.enabled,
                playable = skin.enabled,
                defaultSkin = defaults.Contains(skin.id),
            })],
        };
    }
}
