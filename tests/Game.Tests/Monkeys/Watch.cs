using System.Runtime.CompilerServices;
using Fennow.Engine;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Protocol.Client;
using Fennow.Game.Tests.UI.Hub;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Backend.Social;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>Looks at one game after each frame: at its log, and at all that keeps its player from pressing anything.</summary>
internal sealed class Watch(RunningGame game)
{
    /// <summary>A request that the cut has broken is told a little later.</summary>
    private const double CutEchoSeconds = 10;

    /// <summary>What covers the game or makes it deaf, and the seconds within which each has to go.</summary>
    private static readonly Dictionary<EScreen, double> covers = new()
    {
        [EScreen.ProcessingModal] = 45,
        [EScreen.TransitionPrompt] = 30,
        [EScreen.LoadingScreen] = 45,
        [EScreen.TutorialHiderPrompt] = 45,
        [EScreen.RewardedVideoModal] = 60,
    };

    /// <summary>What the services refuse because of what a player has typed, or of what they or another one have done just before.</summary>
    private static readonly string[] refusals =
    [
        "/coderedemption", "/account/username", nameof(EFriendError.USER_NOT_FOUND), nameof(EFriendError.INVALID_USER), nameof(EFriendError.ALREADY_SENT), nameof(EFriendError.RELATION_NOT_FOUND), nameof(EFriendError.IMPOSSIBLE_RELATION_STATE),
        nameof(EFriendError.ALREADY_FRIEND), nameof(EGuildError.GUILD_JOIN_REQUEST_NOT_FOUND), nameof(EGuildError.GUILD_NOT_FOUND),
        nameof(EGuildError.GUILD_NAME_ALREADY_TAKEN), nameof(EGuildError.INVALID_GUILD_NAME), nameof(EGuildError.INVALID_GUILD),
        nameof(EGuildError.NOT_GUILD_MEMBER), nameof(EGuildError.NOT_ENOUGH_RANKING_POINTS),
    ];

    /// <summary>All that a cut explains: the game logs one of these when nobody answers.</summary>
    private static readonly string[] cutEchoes = [nameof(NoResponseException), nameof(EDisconnectCause.ExceptionOnConnect), "Manage Error", "A balancing table is missing"];

    private const double LongestTransitionSeconds = 20;

    private readonly Dictionary<EScreen, double> coveredSince = [];
    private readonly HashSet<EScreen> reached = [];
    private IUIModule? watched;
    private double quietSince;
    private double cutEchoEnds;
    private int readEntries;

    /// <summary>Whether the current game takes no clicks for the moment.</summary>
    public static bool IsCovered => covers.Keys.Any(GameEngine.Module<IUIModule>().IsViewRevealed);

    /// <summary>The screens that were shown.</summary>
    public IReadOnlySet<EScreen> Reached => reached;

    /// <summary>All that there are; none before the first start is over.</summary>
    public IReadOnlyCollection<EScreen> Configured { get; private set; } = [];

    private double Now => game.Services.Clock.RealTime;

    /// <summary>Called while the connection is cut.</summary>
    public void ExpectCut() => cutEchoEnds = Now + CutEchoSeconds;

    /// <summary>Time has leapt.</summary>
    public void Forget()
    {
        coveredSince.Clear();
        quietSince = Now;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "locks")]
    private static extern ref HashSet<string> LocksOf(ProcessingModule module);

    /// <returns>What is wrong.</returns>
    public string? Look() => LogFailure() ?? game.Read(StuckCover);

    private string? LogFailure()
    {
        // One refusal is logged by whoever sent the request and by whoever wanted it.
        var isRefused = false;
        for (; readEntries < game.Log.Count; readEntries++)
        {
            var entry = game.Log[readEntries];
            isRefused |= refusals.Any(refusal => entry.Message.Contains(refusal, StringComparison.Ordinal));
            var isExplained = isRefused || (Now <= cutEchoEnds && cutEchoes.Any(echo => entry.Message.Contains(echo, StringComparison.Ordinal)));
            if (entry.Level == LogLevel.Exception || (entry.Level == LogLevel.Error && !isExplained))
            {
                return $"The game logged an error: {entry.Message}\n{entry.Error}";
            }
        }

        return null;
    }

    private string? StuckCover()
    {
        if (!GameEngine.IsInitialized || GameEngine.FindModule<IUIModule>() is not { } screens)
        {
            Forget();
            return null;
        }

        if (screens != watched)
        {
            watched = screens;
            Configured = HubDriver.Configured((UIModule)screens).Keys;
            screens.OnViewReveal.AddListener(screen => reached.Add(screen));
        }

        // Behind a popup everything may wait for its answer.
        if (InfoPopup.PopupDisplayed)
        {
            Forget();
            return null;
        }

        if (!screens.IsTransitioning())
        {
            quietSince = Now;
        }
        else if (Now - quietSince > LongestTransitionSeconds)
        {
            return $"Screens are in transition for {LongestTransitionSeconds} s: {string.Join(", ", Configured.Where(screens.IsTransitioning))}";
        }

        foreach (var (cover, seconds) in covers)
        {
            if (!screens.IsViewRevealed(cover))
            {
                coveredSince.Remove(cover);
            }
            else if (coveredSince.TryAdd(cover, Now) is false && Now - coveredSince[cover] > seconds)
            {
                return $"{cover} has been there for {seconds} s. Locks: {string.Join(", ", LocksOf((ProcessingModule)GameEngine.Module<IProcessingModule>()))}";
            }
        }

        return null;
    }
}
