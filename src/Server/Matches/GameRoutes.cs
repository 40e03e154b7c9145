/*
 * Registers the read-only queries about matches and progress with the router. Map ties each
 * service address to a handler that runs per request; most hand the work to the shared rules,
 * Campaign, MatchResults or DoubleCoins, and shape only small answers here. Nothing in these
 * handlers changes a player.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

namespace Fennow.Server.Matches;

/// <summary>The game service: what matches are played by, and what they brought.</summary>
internal sealed class GameRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly Campaign campaign = services.Campaign;
    private readonly DoubleCoins doubleCoins = new(services.Rules, services.Clock);

    public void Map(ServiceRouter router)
    {
        router.Read(WebServiceURL.TiersFull, _ => rules.Tables.Tiers);
        router.Read(WebServiceURL.BalancingMatchmaking, _ => rules.Tables.Matchmaking);
        router.Read(WebServiceURL.GetUserTromphies, request =>
            new GetUserTrophiesResponse { trophies = request.Player.Matches.Trophies });
        router.Read(WebServiceURL.GetLastEndOfGame, request => MatchResults.Last(request));
        router.Read(WebServiceURL.GetCurrentCampaignStage, request => campaign.Current(request.Player));
        // A chapter without stages is refused, as is a missing number, which equals no stage's
        // chapter. Chapters are the stage number divided by 1000, so 2003 belongs to chapter 2.
        router.Read(WebServiceURL.GetCampaignChapterStages, request =>
            campaign.Chapter(request.Number(0)) is { stages.Length: > 0 } chapter ? chapter : Refusal.InvalidValue);
        router.Read(WebServiceURL.DoubleCoinConfig, _ => doubleCoins.Window());
        router.Read(WebServiceURL.News, _ => News());
    }

    /// <summary>
    /// Codes are filtered by the clock at each request, while the weekdays go out as English names
    /// such as Saturday.
    /// </summary>
    private NewsResponse News() => new()
    {
        codes = [.. rules.Settings.shop.codes.Where(code => code.IsInNews(services.Clock)).Select(code => code.code)],
        doubleCoinDays = [.. rules.Settings.doubleCoins.weekdays.Select(day => day.ToString())],
    };
}
