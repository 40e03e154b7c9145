/*
 * Connects the addresses for balancing tables, levels, orbs and abilities with the data behind
 * them. Map registers everything once; the handlers then answer from the shared rules or from the
 * player who asks. Buying an ability is the one route that changes a player, and it leaves the
 * work to Abilities.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

namespace Fennow.Server.Progression;

/// <summary>The part of the progression service that is about levels, abilities and the tables behind them.</summary>
internal sealed class ProgressionRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly Abilities abilities = new(services.Rules);

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.BalancingStampFull, _ => rules.Tables.Modification);
        router.Read(WebServiceURL.BalancingChartsFull, _ => rules.Tables.Charts);
        router.Read(WebServiceURL.BalancingRewardsFull, _ => rules.Tables.Rewards);
        router.Read(WebServiceURL.ChestConfigFull, _ => rules.Tables.ChestPrice);
        router.Read(WebServiceURL.BalancingOrbCost, _ => rules.Tables.AbilityCosts);

        // The address names a player, but the answer is taken from the one who asks, so the two
        // have to be the same.
        router.Read(WebServiceURL.PlayerProgressionFullFormat, request => IsOwn(request)
            ? new UserProgressionDto { level = request.Player.Level, currentXp = request.Player.Experience }
            : Refusal.Forbidden);
        router.Read(WebServiceURL.GetOrbsFormat, request => IsOwn(request)
            ? new UserAbilityOrbsDto { abilityOrbs = request.Player.Orbs }
            : Refusal.Forbidden);
        router.Read(WebServiceURL.HeroesAbilitiesFull, request =>
            new GetAllHeroResponse { heroes = [.. request.Player.Abilities] });
        router.Change(WebServiceURL.PurchaseAbilities, (request, wanted) =>
            abilities.Learn(request.Player, wanted));
    }

    /// <summary>
    /// An address without a number gives null, which equals no id, and is refused.
    /// </summary>
    private static bool IsOwn(Request request) => request.Number(0) == request.Player.Id;
}
