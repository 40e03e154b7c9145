/*
 * Connects the account URLs to the objects that do the work: login and linking, names, tutorial
 * steps, heroes and presets. Map registers each URL with the router as open, reading or changing;
 * the handlers work on the request's player and transaction and answer with a response or a
 * Refusal. Login alone is open, since its caller has no session yet and LogIn begins one. Profiles
 * and the hero list are put together here.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Server.Clans;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Settings;

namespace Fennow.Server.Accounts;

/// <summary>The account service: who somebody is, how far he is in the tutorial, what he takes into matches.</summary>
internal sealed class AccountRoutes(Services services) : IRoutes
{
    private readonly GameRules rules = services.Rules;
    private readonly Logins logins = new(
        services.Rules, services.Clock, services.Options.SocialAccounts,
        new NewPlayers(services.Rules, services.Clock, services.ChestSlots, services.Quests), services.Campaign,
        new Experience(services.Rules, services.Quests));
    private readonly Usernames usernames = new(services.Rules);
    private readonly Onboarding onboarding = new(services.Clock, services.ChestSlots);
    private readonly Presets presets = new(services.Rules);

    public void Map(ServiceRouter router)
    {
        router.Open(WebServiceURL.GetAccountsFull, logins.LogIn);
        // Choose goes by the session, not by request.Player: a login that found several players
        // begins a session with player 0 and a list of choices.
        router.Change(WebServiceURL.GetAccountFormat, request =>
            Logins.Choose(request, request.Text(0), request.Text(1)));
        router.Change(WebServiceURL.LinkAccountFormat, request =>
            logins.Link(request, request.Text(0), request.Text(1)));
        router.Change(WebServiceURL.SetUsername, Rename);
        router.Read(WebServiceURL.GetAccountStatsFormat, Profile);

        router.Read(WebServiceURL.GetTutorialStep, request => onboarding.Progress(request.Player));
        router.Change(WebServiceURL.SetTutorialStep, (request, update) => onboarding.Reach(request.Player, update.onboardingStep));

        router.Read(WebServiceURL.HeroesFull, _ => Heroes());
        router.Read(WebServiceURL.PresetFull, request =>
            new GetUserPresetsResponse { presets = [.. request.Player.Presets.Select(preset => Presets.Complete(request.Player, preset))] });
        // Save returns null on success, so a value here is the refusal to pass on; Select below
        // works the same way.
        router.Change(WebServiceURL.SavePresets, (request, saved) =>
            presets.Save(request.Player, saved.presets) is { } refusal ? refusal : new SaveUserPresetsResponse { success = true });
        // Select gets one less than the URL's number: 1 arrives as 0, and a missing number stays
        // null.
        router.Change(WebServiceURL.SelectPreset, request =>
            Presets.Select(request.Player, request.Number(0) - 1) is { } refusal ? refusal : new ChangeSelectedPresetResponse { success = true });
    }

    private Answer<GetAccountResponse> Rename(Request request, UpdateUsernameRequest wanted)
    {
        if (usernames.Take(request.State, request.Player, wanted.username) is { } refusal)
        {
            return refusal;
        }

        // Reached only once the name is taken, so a refused name leaves this flag as it was.
        request.Player.Onboarding.ChangeNameCompleted = true;
        return Logins.Account(request, request.Player);
    }

    private Answer<GetAccountStatResponse> Profile(Request request)
    {
        // A missing number becomes 0, which is no player's id, as Logins gives out ids from 1001
        // up.
        if (request.State.Player(request.Number(0) ?? 0) is not { } player)
        {
            return Refusal.NotFound;
        }

        var matches = player.Matches;
        // The player must have a selected preset: it is shown in the profile, and its hero is the
        // favourite while ByHero is empty.
        var preset = player.Presets.Find(preset => preset.selected)!;
        var clan = Clan.Of(request.State, player.Id);
        // The favourite is the key with the highest value in ByHero: with "3" at 5 and "7" at 9 it
        // is hero 7. The keys have to be numbers for long.Parse.
        return new GetAccountStatResponse
        {
            favoriteHeroId = matches.ByHero.Count > 0 ? long.Parse(matches.ByHero.MaxBy(hero => hero.Value).Key) : preset.heroId,
            totalWins = matches.Wins,
            totalLosses = matches.Losses,
            trophies = matches.Trophies,
            guildName = clan?.Name,
            guildIcon = clan?.Icon ?? 0,
            userProgression = new UserProgressionDto { level = player.Level, currentXp = player.Experience },
            currentPreset = Presets.Complete(player, preset),
        };
    }

    private GetHeroesResponse Heroes() => new()
    {
        heroes = [.. rules.Catalogue.Content.heroes.Select(hero => new HeroDto
        {
            id = hero.id,
            type = "HERO",
            name = hero.name,
            enabled = hero.enabled,
            defaultHero = hero.id == rules.Settings.newUser.hero,
        })],
    };
}
