/*
 * Sends the claim of one calendar reward, and on a complete answer updates the inventory and hands
 * the answer to whoever created the process. AsChest turns an answer into chest contents: a real
 * chest is passed on as it is, and otherwise one is made up from the deltas. For soft currency it
 * sums only the gains, so that +50 and -20 give 50, while hard currency is summed as it stands and
 * a negative orb delta becomes 0.
 */
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <summary>Claims one reward of the calendar and takes over the inventory. The loot flow adds the orbs.</summary>
public sealed class ClaimDailyRewardProcess : BackendProcess<PostDailyRewardsClaimResponse>
{
    private readonly Action<PostDailyRewardsClaimResponse> collected;

    /// <summary>
    /// The route decides whether the free or the VIP reward is claimed; DailyRewardModule supplies
    /// it together with the matching callback.
    /// </summary>
    internal ClaimDailyRewardProcess(Route<PostDailyRewardsClaimResponse> route, Action<PostDailyRewardsClaimResponse> collected)
    {
        this.collected = collected;
        Start(route);
    }

    /// <summary>The loot flow shows nothing but chests, so a bare reward is put into one.</summary>
    public static ChestItemsDto AsChest(PostDailyRewardsClaimResponse answer) => answer.chestItems ?? new ChestItemsDto
    {
        chestType = nameof(EChestType.DAILY_REWARD),
        chestSubtype = nameof(ChestSubtype.COMMON_DAILY_REWARD),
        softCurrency = Deltas(answer, CurrencyType.SOFT).Where(static delta => delta > 0).Sum(),
        hardCurrency = Deltas(answer, CurrencyType.HARD).Sum(),
        orbs = Math.Max(0, answer.abilityOrbsDelta),
        cards = [.. answer.cardDelta.Select(static delta => new ChestCardDto { id = delta.cardId, quantity = delta.cardDelta })],
    };

    protected override bool IsComplete(PostDailyRewardsClaimResponse answer) => answer.inventoryDto is not null;

    protected override void Apply(PostDailyRewardsClaimResponse answer)
    {
        GameEngine.Module<IInventoryModule>().UpdateInventory(answer.inventoryDto);
        // Comes after the inventory, so that listeners told of the claim already find the new
        // amounts there.
        collected(answer);
    }

    private static IEnumerable<int> Deltas(PostDailyRewardsClaimResponse answer, CurrencyType currency) =>
        answer.currencyDelta.Where(delta => delta.CurrencyType == currency).Select(static delta => delta.currencyDelta);
}
