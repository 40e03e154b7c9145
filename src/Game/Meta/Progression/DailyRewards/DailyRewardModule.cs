/*
 * Holds the reward calendar as the services last sent it and answers questions about its days from
 * that copy. LoadCalendar replaces the copy, plans the next fetch and raises OnDataChanged; a
 * claim only adds its day to the lists in the copy and raises the same event. Initialization loads
 * the configuration and then the calendar, and a reload of the account data fetches it again.
 */
using System.Collections;
using System.Globalization;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Texts;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.DailyRewards;

/// <inheritdoc cref="IDailyRewardModule"/>
public sealed class DailyRewardModule : BackendModule, IDailyRewardModule, IAccountRelativeModule
{
    private const float RetrySeconds = 60;

    /// <summary>The calendar has been fetched, or a reward claimed.</summary>
    public static readonly PerGameEvent<Action> OnDataChanged = new();

    /// <summary>
    /// An empty answer until the first fetch succeeds, and replaced as a whole by each later one.
    /// </summary>
    private GetDailyRewardsResponse dailyRewardsData = new();
    /// <summary>
    /// The one waiting task for the next calendar, or null if the last answer named no remaining
    /// time.
    /// </summary>
    private FrameTask? renewal;

    public DailyRewardModule(AssetPath configPath)
        : base(configPath) => AddDepedency<IAccountModule>();

    public override string Id => nameof(IDailyRewardModule);

    public DailyRewardModuleConfig Config { get; private set; } = new();

    public int Today => (int)dailyRewardsData.freeRewardDay;

    /// <summary>
    /// A VIP day counts while either of its two rewards is open. With today's reward collected and
    /// VIP days 2 and 3 available, a free reward left on day 2 is enough.
    /// </summary>
    public bool HasRewardWaiting => !IsCollected(Today) || dailyRewardsData.vipRewardsAvailable.Exists(day => !IsCollected(day) || !IsVipCollected(day));

    public RewardDto GetReward(int day) => DayOf(day).normalReward ?? throw new InvalidOperationException($"Day {day} has no reward.");

    public RewardDto GetVipReward(int day) => DayOf(day).vipReward ?? throw new InvalidOperationException($"Day {day} has no VIP reward.");

    /// <summary>
    /// Only a past day without VIP access costs anything. If today is 5, day 3 has its price, while
    /// day 5 and any later day give 0.
    /// </summary>
    public int GetCatchUpCost(int day) => day < Today && !IsVipAvailable(day) ? DayOf(day).catchUpCost : 0;

    public bool IsCollected(int day) => dailyRewardsData.collectedNormalRewards.Contains(day);

    public bool IsVipCollected(int day) => dailyRewardsData.collectedVipRewards.Contains(day);

    public bool IsVipAvailable(int day) => dailyRewardsData.vipRewardsAvailable.Contains(day);

    public FrameTask GetDailyRewards() => StartCoroutine(LoadCalendar());

    public FrameTask ReloadAccountData() => GetDailyRewards();

    /// <summary>
    /// The list is looked up when the answer arrives and not when the claim is sent, so the day is
    /// added to the calendar that is current by then.
    /// </summary>
    public ClaimDailyRewardProcess ClaimReward(int day) =>
        new(WebServiceURL.PostDailyRewardsClaimFormat.Fill(day), answer => Collect(dailyRewardsData.collectedNormalRewards, day, "Claim FREE response", answer));

    public ClaimDailyRewardProcess ClaimVipReward(int day) =>
        new(WebServiceURL.PostDailyRewardsClaimVipFormat.Fill(day), answer => Collect(dailyRewardsData.collectedVipRewards, day, "Claim VIP response", answer));

    public override void Dispose()
    {
        GameEngine.Platform.Log.Info("DailyRewardModule Dispose()\n");
        base.Dispose();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<DailyRewardModuleConfig>(config => Config = config);
        yield return LoadCalendar();
    }

    /// <summary>
    /// The services key the days by their number as text, so it is written without regard to the
    /// player's language.
    /// </summary>
    private DailyRewardDto DayOf(int day) => dailyRewardsData.dailyRewards[day.ToString(CultureInfo.InvariantCulture)];

    private IEnumerator LoadCalendar() => Load(WebServiceURL.GetDailyRewards, answer =>
    {
        dailyRewardsData = answer;
        GameEngine.Platform.Log.Info($"{"GetDailyRewardsResponse:".Blue()}\n{answer}");
        // Without this, each reload would leave another renewal waiting beside the new one.
        if (renewal is not null)
        {
            StopCoroutine(renewal);
        }

        renewal = answer.remainingTime > 0 ? StartCoroutine(RenewIn(answer.remainingTime)) : null;
        OnDataChanged.Listeners?.Invoke();
    });

    /// <summary>Lets the hub tell of the next day's reward by itself. Runs until another calendar has come.</summary>
    private IEnumerator RenewIn(float seconds)
    {
        while (true)
        {
            // Waits in real time, since the remaining time of the calendar does not depend on the
            // speed of the game.
            yield return new WaitForSeconds(seconds, IsRealTime: true);
            yield return GetDailyRewards();
            // Reached only if the fetch brought no calendar, because a successful one stops this
            // task from within LoadCalendar. The first wait lasts as long as the services said,
            // and each further try follows after RetrySeconds.
            seconds = RetrySeconds;
        }
    }

    private static void Collect(List<int> collected, int day, string title, PostDailyRewardsClaimResponse answer)
    {
        // Marks the day at once, so that listeners see it as collected without another fetch.
        collected.Add(day);
        GameEngine.Platform.Log.Info($"{title.Blue()} day {day}\n{answer}");
        OnDataChanged.Listeners?.Invoke();
    }
}
