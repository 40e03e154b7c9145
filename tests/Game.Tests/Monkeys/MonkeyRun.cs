/*
 * Runs two games on the same services, each with its monkey, and sums up how it went in a verdict.
 * Play builds the run, calls Frame until the time is up, and then End, which leads both players to
 * the hub and compares their games with a new start. Anything thrown on the way ends the run and
 * becomes the failure of the verdict. All chance comes from the seed, and both games share the
 * clock of the services, so a leap in time concerns both.
 */
using Fennow.Game.Backend.Account;
using Fennow.Game.Backend.Legal;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Social.Clans;
using Fennow.Game.Tests.Match.Agreement;
using Fennow.Game.Tests.Rooms;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Players;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>How a run of monkeys went.</summary>
/// <param name="Reached">The screens that either player has seen.</param>
/// <param name="Unreached">The other ones.</param>
/// <param name="Failure">The first one, which ends the run, with the last inputs of both players.</param>
internal sealed record MonkeyVerdict(IReadOnlySet<EScreen> Reached, IReadOnlySet<EScreen> Unreached, double Seconds, string? Failure);

/// <summary>A new and an advanced player on the same services, each with a monkey before the game.</summary>
internal sealed class MonkeyRun : IDisposable
{
    private const double FrameSeconds = 1 / 60d;
    private const double LongestQuietSeconds = 120;
    private const string Settings = """{"newUser": {"onboardingStep": -1}, "clan": {"createMinLevel": 1, "createCost": 100}}""";

    private readonly RunningServices services;
    /// <summary>
    /// The neighbours share it, and each player gets one seeded from it. An added or moved draw
    /// changes all that come after it.
    /// </summary>
    private readonly Random random;
    private readonly Neighbours neighbours;
    private readonly MonkeyPlayer[] players;
    private double nextNews;

    private MonkeyRun(int seed)
    {
        random = new Random(seed);
        services = new RunningServices(Settings, roomsInMemory: true, seed: seed, hasOffers: true);
        services.Failed = message => services.Fail(message);
        neighbours = new Neighbours(services, random);
        // The players field is still null while this array is built, so Check must not be called
        // yet. MonkeyPlayer only keeps it for its way to the hub. The advanced player joins first,
        // which also fixes the order of the draws.
        players =
        [
            new MonkeyPlayer("the advanced player", JoinAdvanced(seed), new Random(random.Next()), Check),
            new MonkeyPlayer("the new player", JoinNew(seed), new Random(random.Next()), Check),
        ];
    }

    /// <param name="seconds">Of the game's time, without the hours that pass at once.</param>
    public static MonkeyVerdict Play(int seed, double seconds)
    {
        // Stays null when the constructor throws; the verdict then has no screens and the failure
        // is the bare error.
        MonkeyRun? run = null;
        var played = 0d;
        string? failure = null;
        try
        {
            run = new MonkeyRun(seed);
            for (; played < seconds; played += FrameSeconds)
            {
                run.Frame();
            }

            // Within the try, so that a difference found at the end is a failure like any other.
            run.End();
        }
        catch (Exception error)
        {
            // Has to come before the run is disposed, since it reads the logs and screens of both
            // games.
            failure = run is null ? error.ToString() : run.Describe(error);
        }

        using (run)
        {
            var watches = run?.players.Select(static player => player.Watch).ToList() ?? [];
            var reached = watches.SelectMany(static watch => watch.Reached).ToHashSet();
            // A screen that one player has seen is not missing because the other has not.
            return new MonkeyVerdict(reached, watches.SelectMany(static watch => watch.Configured).Except(reached).ToHashSet(), played, failure);
        }
    }

    public void Dispose() => services.Dispose();

    private void Frame()
    {
        // Inputs are posted first, so that this frame handles them and Check sees what they have
        // led to.
        Array.ForEach(players, static player => player.Act());
        services.RunFrame(FrameSeconds);
        Check();
        if (services.Clock.RealTime >= nextNews)
        {
            nextNews = services.Clock.RealTime + (LongestQuietSeconds * random.NextDouble());
            Surprise();
        }

        // Leads one player at a time; if both are homesick, the second has its turn in a later
        // frame.
        if (Array.Find(players, static player => player.IsHomesick) is { } homesick)
        {
            LeadHome(homesick);
        }
    }

    private void Check() => Array.ForEach(players, static player => player.Check());

    private void LeadHome(MonkeyPlayer player)
    {
        // Both pause, not only the one who goes, because neither monkey acts until ComeHome
        // returns. Pause also mends a line that is cut.
        Array.ForEach(players, each => each.Pause($"{player.Name} goes to the hub"));
        player.ComeHome();
    }

    private void Surprise()
    {
        // Time may leap only when neither player is in a match, in a lesson or cut off. If one is,
        // a neighbour acts instead.
        if (random.Next(4) == 0 && Array.TrueForAll(players, static player => player.IsIdle))
        {
            var time = TimeSpan.FromHours(10 * random.NextDouble());
            services.RunFrame(time.TotalSeconds);
            // Moves the next news along with the clock. With the clock at 100 s, news due at 160 s
            // and a leap of 3600 s, it is due at 3760 s; unmoved, it would come in the next frame.
            nextNews += time.TotalSeconds;
            // Makes each player forget its running times, or the next check would count the leap
            // as a screen that is stuck.
            Array.ForEach(players, player => player.Note($"{time} pass"));
        }
        else if (random.Pick(players).Game is var game && game.Read(static () => GameEngine.IsInitialized))
        {
            // Both values are read inside that player's game. The clan is 0 for a player without
            // one.
            neighbours.Act(game.Read(static () => GameEngine.Module<IAccountModule>().UserId), game.Read(static () => GameEngine.Module<IGuildModule>().CurrentGuild?.GuildID ?? 0));
        }
    }

    private void End()
    {
        // Both are led home before the first is compared, as Compare starts a game again and needs
        // a line that holds.
        Array.ForEach(players, LeadHome);
        Array.ForEach(players, static player => player.Compare());
    }

    private string Describe(Exception error) => string.Join('\n', players.Select(player =>
        $"Last inputs of {player.Name}:\n{string.Join('\n', player.LastInputs)}\n"
        + $"On the screen: {string.Join(" | ", player.Game.Texts)}\n").Append(error.ToString()));

    private RunningGame Join(int seed)
    {
        var game = services.AddPlayer(seed);
        // Errors in the log are left to Watch, which tells those that a refusal or a cut explains
        // from the others.
        game.ExpectsErrors = true;
        return game;
    }

    /// <summary>One who has not even accepted the terms.</summary>
    private RunningGame JoinNew(int seed)
    {
        var game = Join(seed);
        game.Platform.Preferences.Remove(LegalValidation.PLAYERPREF_KEY_FENNOW_LEGAL_VALIDATION_DONE);
        return game;
    }

    /// <summary>One with much of everything, in a clan, behind the tutorial and in the middle of the campaign.</summary>
    private RunningGame JoinAdvanced(int seed)
    {
        // The complement gives this game another seed than the new player's: 1 becomes -2.
        var game = Join(~seed);
        // The id and the token below exist only after the game has logged in.
        game.RunUntil(static () => GameEngine.IsInitialized && GameEngine.Module<IAccountModule>().UserId != 0);
        var (id, token) = (GameEngine.Module<IAccountModule>().UserId, GameEngine.Module<IAccountModule>().AccessToken);
        // Blocks until the change is stored, so the requests below meet the enriched player. As
        // this thread waits, the draws in Enrich keep their place in the order.
        Task.Run(() => services.Host.Database.ChangeAsync<Player>(state =>
        {
            var player = state.Player(id)!;
            Enrich(player);
            return player;
        })).GetAwaiter().GetResult();
        new Login(services.Host.Root, id, token).TrySend(WebServiceURL.GuildCreate.With(Neighbours.Charter("Monkey Puzzle", random.Pick(Enum.GetValues<GuildType>()))));
        // Makes the game fetch what was changed behind its back.
        game.Restart();
        return game;
    }

    private void Enrich(Player player)
    {
        var shared = services.Host.Services;
        var content = shared.Rules.Catalogue.Content;
        (player.Onboarding.Step, player.Onboarding.ChangeNameCompleted) = (NewPlayers.TutorialCompleted, true);
        (player.Gold, player.Shards, player.Orbs, player.SunGems, player.MoonGems) = (50_000, 2_000, 30, random.Next(20), random.Next(20));
        (player.Matches.Tier, player.Matches.Trophies) = random.Pick([(4, 675), (5, 890)]);
        player.Matches.CampaignStage = random.Pick(content.campaignStages).stage;
        foreach (var card in content.cards)
        {
            player.AddCard(card.id, random.Next(100));
        }

        // Each hero is given in one case of two, so the number differs from seed to seed.
        foreach (var hero in content.heroes.Where(_ => random.Next(2) == 0))
        {
            NewPlayers.Own(player, hero);
        }

        // Comes after the cards and heroes, so that the player owns them when a loadout is chosen.
        RandomLoadout.Equip(player, shared.Rules, random);
        shared.ChestSlots.Give(player, ChestSubtype.COMMON);
        shared.ChestSlots.Give(player, ChestSubtype.RARE);
    }
}
