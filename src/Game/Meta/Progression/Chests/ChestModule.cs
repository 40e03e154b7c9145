/*
 * Keeps the last chest status from the backend and works out states, times and prices from it on
 * demand, against a server clock. LoadStatus replaces status and clock together; between loads,
 * UpdateChest swaps single slots, while FakeUnlockChest and the GemChest setter alter the held
 * status in place. StartChest, UnlockChest and OpenChest hand back new process objects. Loads and
 * slot swaps end by setting the timer notification anew. The chestUpdate event is raised by the
 * one-argument UpdateChest, not by GetChest, so whoever fetches must announce the change.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions.Balancing;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Game.Services.Notifications;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests;

/// <inheritdoc cref="IChestModule"/>
public sealed class ChestModule : BackendModule, IChestModule, IAccountRelativeModule
{
    /// <summary>In the place of a slot's index, for the chests that lie in none.</summary>
    public const int NoSlot = -1;

    /// <summary>In the place of a time that has run out.</summary>
    public const int Ready = -1;

    /// <summary>The slots may have changed by something else than the hub's own doing.</summary>
    public static readonly PerGameEvent<Action> chestUpdate = new();

    /// <summary>
    /// Replaced whole by each status answer, so local changes to slots or to the gem chest last
    /// only until the next load.
    /// </summary>
    private ChestStatusResponse chestsInfo = new();
    private ServerTime serverTime;

    public ChestModule(AssetPath moduleConfigPath)
        : base(moduleConfigPath)
    {
        AddDepedency<IAccountModule>();
        AddDepedency<IInventoryModule>();
        AddDepedency<INotificationModule>();
    }

    public override string Id => nameof(IChestModule);

    /// <summary>
    /// Without daily data the unlock moment counts as 0, which no clock time precedes, so the chest
    /// reads as Ready.
    /// </summary>
    public int GetFirstDaily => TimeUntil(chestsInfo.daily?.dailyChest1UnlockTime ?? 0);

    public int GetSecondDaily => TimeUntil(chestsInfo.daily?.dailyChest2UnlockTime ?? 0);

    public IReadOnlyList<GameChestStatusDto> GetAllNormalChest => chestsInfo.game;

    public IReadOnlyDictionary<ChestSubtype, ChestData> ChestsData { get; private set; } = new Dictionary<ChestSubtype, ChestData>();

    public int VideoMinutes => chestsInfo.videoMinutes;

    public GemChestDto? GemChest
    {
        get => chestsInfo.gem;
        set => chestsInfo.gem = value;
    }

    public bool HasFreeChestSlot() => Array.Exists(chestsInfo.game, static slot => slot.tier == GameChestStatusDto.EmptySlot);

    /// <summary>
    /// The order of the arms matters: a slot whose timer was not started also has a remaining time
    /// of Ready, and would read as Unlocked if timestamp 0 were not tested first. CantStart is not
    /// returned here.
    /// </summary>
    public EChestState GetChestState(int index) => chestsInfo.game[index] switch
    {
        { tier: GameChestStatusDto.EmptySlot } => EChestState.Empty,
        { timestamp: 0 } => EChestState.Locked,
        _ => GetNormalChestRemainingTime(index) == Ready ? EChestState.Unlocked : EChestState.Unlocking,
    };

    public int GetNormalChestRemainingTime(int index) => TimeUntil(chestsInfo.game[index].readyTimestamp);

    public int GetNormalChestTotalTime(int index) => (int)chestsInfo.game[index].openingTimeInSec;

    /// <summary>
    /// Once the time is out, PriceOf is given -1 and not 0.
    /// </summary>
    public int GetChestPrice(int index) => GameEngine.Module<IGameBalancingModule>().ChestGameConfig.PriceOf(GetNormalChestRemainingTime(index));

    public StartChestProcess StartChest(int chestToStart) => new(chestToStart);

    public UnlockChestProcess UnlockChest(int chestToUnlock) => new(chestToUnlock);

    /// <summary>
    /// Moves the end of the timer back to the moment of the last status, which the clock has
    /// reached, so the remaining time becomes Ready. The timestamp stays as it is, and the state
    /// turns to Unlocked only if it is not 0.
    /// </summary>
    public void FakeUnlockChest(int index) => chestsInfo.game[index].readyTimestamp = chestsInfo.now;

    public OpenChestProcess OpenChest(ChestSubtype chestSubtype, int chestToOpen)
    {
        Analytics.TrackEvent(chestSubtype == ChestSubtype.TUTORIAL
            ? new AnalyticTutorialEvent(AnalyticTutorialEvent.ETutorialStepAnalytic.OpenChest)
            : new AnalyticUnlockChestEvent(chestSubtype));
        // A null slot makes the process send chest index 0 and choose its kind by subtype alone.
        return new OpenChestProcess(chestSubtype, chestToOpen == NoSlot ? null : chestsInfo.game[chestToOpen]);
    }

    public void UpdateChest(int chestIndex, GameChestStatusDto gameChestStatus)
    {
        // The slot must be in place before the clock and the notification are brought up to date,
        // as the remaining time is read from it.
        chestsInfo.game[chestIndex] = gameChestStatus;

        // Otherwise a timer that has just been started could show more than its whole time, and a price too high.
        serverTime = serverTime.NotBefore(gameChestStatus.timestamp);
        RemindOfRunningTimer();
    }

    public void UpdateChest(GameChestStatusDto? chest)
    {
        // The backend counts slots from 1: chest index 3 goes to slot 2 here. Null or index 0
        // changes no slot, but the event below is still raised.
        if (chest is { chestIndex: >= 1 })
        {
            UpdateChest(chest.chestIndex - 1, chest);
        }

        chestUpdate.Listeners?.Invoke();
    }

    public void ResetCurrentTime()
    {
        // The answer to a start tells no time, so the clock stays that of the last status.
    }

    public FrameTask GetChest() => StartCoroutine(LoadStatus());

    public IEnumerator FetchAfterFailure()
    {
        yield return GetChest();
        // GetChest tells nobody, so the null serves only to raise chestUpdate once the new slots
        // are in.
        UpdateChest(null);
        var inventory = GameEngine.Module<IInventoryModule>();
        yield return inventory.GetInventory();
        inventory.ForceUpdate();
    }

    public FrameTask ReloadAccountData() => GetChest();

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<ChestModuleConfig>(config => ChestsData = config.ChestsData.ToDictionary(static chest => chest.ChestType));
        LoadOnWaking(GetChest);
        yield return LoadStatus();
    }

    private IEnumerator LoadStatus() => Load(WebServiceURL.GetChest, answer =>
    {
        chestsInfo = answer;
        serverTime = ServerTime.FromSeconds(answer.now);
        RemindOfRunningTimer();
    });

    /// <summary>Follows the slots and not only their start: a video shortens the timer, and another machine may have started or opened it.</summary>
    private void RemindOfRunningTimer()
    {
        // Only the first slot found unlocking gets the notification; with none unlocking, the loop
        // runs out and the pending one is cancelled.
        for (var index = 0; index < chestsInfo.game.Length; index++)
        {
            if (GetChestState(index) == EChestState.Unlocking)
            {
                GameEngine.Module<INotificationModule>().ScheduleNotification(Notification.Type.Chest, GetNormalChestRemainingTime(index));
                return;
            }
        }

        GameEngine.Module<INotificationModule>().UnScheduleNotification(Notification.Type.Chest);
    }

    /// <summary>
    /// Never gives 0: a moment of 1100 at clock 1000 gives 100, but at clock 1100 the difference is
    /// 0 and the result is Ready.
    /// </summary>
    private int TimeUntil(long moment) => moment - serverTime.Seconds is > 0 and var seconds ? (int)seconds : Ready;
}
