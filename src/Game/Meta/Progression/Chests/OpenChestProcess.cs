using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>Opens a chest of any kind, credits what it held, and ends once the chests have been fetched anew.</summary>
public sealed class OpenChestProcess : BackendProcess<OpenChestResponse>
{
    private readonly ChestSubtype chestSubtype;

    /// <param name="gameChest">Its slot, if it lies in one.</param>
    public OpenChestProcess(ChestSubtype chestSubtype, GameChestStatusDto? gameChest)
    {
        this.chestSubtype = chestSubtype;
        var route = chestSubtype == ChestSubtype.CLAN
            ? WebServiceURL.GuildOpenChest
            : WebServiceURL.OpenChestFormat
                .With(new OpenChestRequest { chestIndex = gameChest?.chestIndex ?? 0, subtype = chestSubtype.ToString() })
                .Fill(KindOf(chestSubtype, isInSlot: gameChest is not null));
        Start(route, MaxRetryCount, needsInternet: true);
    }

    private static IInventoryModule Inventory => GameEngine.Module<IInventoryModule>();

    protected override bool IsComplete(OpenChestResponse answer) => answer.items is not null;

    protected override void Apply(OpenChestResponse answer)
    {
        var items = answer.items!;
        foreach (var card in items.cards)
        {
            // The first does nothing to a new card, the second nothing to an owned one.
            Inventory.UpdateCardQuantity(card.id, card.quantity);
            Inventory.AddCardOwned(card.id, card.quantity);
        }

        Inventory.HardCurrency += items.hardCurrency;
        Inventory.SoftCurrency += items.softCurrency;

        // The answer does not tell the gems that were paid.
        var (sun, moon) = GemChests.CostOf(chestSubtype) ?? (0, 0);
        Inventory.SunGems -= sun;
        Inventory.MoonGems -= moon;
        GameEngine.Module<IAbilityOrbModule>().UpdateAbilityOrb(items.orbs, replaceValue: false);
    }

    protected override IEnumerator FollowUp()
    {
        // An inventory that came while the answer was on its way held the items already, and would now count them twice.
        var inventory = Inventory.GetInventory();
        var chests = GameEngine.Module<IChestModule>();
        yield return BackendModule.Insist(chests, chests.GetChest, EServerError.GetChestError);
        yield return inventory;
        Inventory.ForceUpdate();
    }

    protected override IEnumerator FollowFailure() => GameEngine.Module<IChestModule>().FetchAfterFailure();

    private static EChestType KindOf(ChestSubtype subtype, bool isInSlot) => subtype switch
    {
        ChestSubtype.COMMON_CAMPAIGN or ChestSubtype.RARE_CAMPAIGN or ChestSubtype.DUZEVA_CAMPAIGN => EChestType.CAMPAIGN,
        _ when GemChests.CostOf(subtype) is not null => EChestType.GEM,
        _ => isInSlot ? EChestType.GAME : EChestType.DAILY,
    };
}
