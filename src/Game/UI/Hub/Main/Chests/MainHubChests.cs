/*
 * Connects the hub's chest buttons with the chest and inventory modules. Module events and Show
 * rebuild the slot descriptions, Update moves the running timers on, and clicks lead to a preview,
 * a prompt or straight to opening. Starting, paying and opening are coroutines run by the hub:
 * each holds the processing module while it waits for an answer, then refreshes the slots or
 * reports an error. The slot, free and eclipse chests share OpenChestRoutine for their loot.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Chests.Gems;
using Fennow.Game.Meta.Progression.Chests.Preview;
using Fennow.Game.Meta.Progression.Loot;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Services.Ads;
using Fennow.Game.Services.Analytics;
using Fennow.Game.Services.Notifications;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Popups;
using Fennow.Game.UI.Framework.Processing;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.UI.Hub.Main.Chests;

/// <summary>The hub's chests, in slots, free and of the eclipse: keeps them shown, and starts, pays for and opens them.</summary>
internal sealed class MainHubChests
{
    /// <summary>After the loot, so that the last of the clicks through it does not start a battle.</summary>
    private const float CalmSeconds = 1;

    private readonly MainHubScreenController hub;
    private readonly MainHubScreenView screen;
    private readonly IChestModule chestModule = GameEngine.Module<IChestModule>();
    private readonly IInventoryModule inventoryModule = GameEngine.Module<IInventoryModule>();
    private readonly IProcessingModule processingModule = GameEngine.Module<IProcessingModule>();
    private readonly IGuide guide = GameEngine.Module<IGuide>();
    private readonly IUIModule uiModule = GameEngine.Module<IUIModule>();

    /// <summary>
    /// What the buttons show now, by slot index. Clicks are judged by this copy, so it must be
    /// replaced or updated together with the screen.
    /// </summary>
    private MainHubChestVisualData[] chestDatas = [];
    /// <summary>
    /// The pair last given to the free chest button; Update compares against it to notice when one
    /// becomes ready.
    /// </summary>
    private (bool First, bool Second) shownFreeChests;

    public MainHubChests(MainHubScreenController hub, MainHubScreenView screen)
    {
        (this.hub, this.screen) = (hub, screen);
        screen.ChestButtonClicked += ScreenOnChestButtonClicked;
        screen.FreeChestButtonClicked += ScreenOnFreeChestButtonClicked;
        screen.EclipseChestButtonClicked += ScreenOnEclipseChestButtonClicked;
        hub.Subscribe(SetAllChest, ChestModule.chestUpdate);
        hub.Subscribe(ShowGems, InventoryModule.update);
        // The eclipse prompt opens its chest through the same routine as the buttons here.
        hub.Subscribe(OpenChest, EclipseChestPromptController.openChest);
    }

    /// <summary>
    /// True from the request until CalmSeconds after the loot has gone, or until the request fails.
    /// </summary>
    public bool IsOpenningChest { get; private set; }

    private (bool First, bool Second) FreeChests => (chestModule.GetFirstDaily == ChestModule.Ready, chestModule.GetSecondDaily == ChestModule.Ready);

    /// <summary>Until the first one that is still to come.</summary>
    private int FreeChestTimer => FreeChests.First ? chestModule.GetSecondDaily : chestModule.GetFirstDaily;

    public void Show()
    {
        ShowGems();
        SetAllChest();
    }

    /// <summary>Lets the timers run.</summary>
    public void Update()
    {
        if (FreeChests != shownFreeChests)
        {
            ShowFreeChests();
        }

        // FreeChestTimer equals Ready only when both chests are ready: with the first ready it is
        // the second's time, otherwise the first's. The timer then has nothing to count and is
        // hidden.
        screen.FreeChestButton.UpdateTimer(FreeChestTimer, FreeChestTimer != ChestModule.Ready);
        // Goes by index because UpdateUnlockingChest can replace chestDatas through SetAllChest.
        // Each turn reads the field again and so sees the new array.
        for (var index = 0; index < chestDatas.Length; index++)
        {
            if (chestDatas[index].State == EChestState.Unlocking)
            {
                UpdateUnlockingChest(index);
            }
        }
    }

    private void ShowGems() => screen.EclipseChestButton.SetOrbsCount(inventoryModule.SunGems, inventoryModule.MoonGems);

    private void SetAllChest()
    {
        var slots = Enumerable.Range(0, chestModule.GetAllNormalChest.Count).ToList();
        // Worked out over all slots before any is described, since one running chest changes how
        // the locked ones look: Unlocking, Locked, Empty is shown as Unlocking, CantStart, Empty.
        var isOneUnlocking = slots.Exists(index => chestModule.GetChestState(index) == EChestState.Unlocking);
        chestDatas = [.. slots.Select(index => DescribeSlot(index, isOneUnlocking))];
        screen.SetChestButtonsData(chestDatas);
        ShowFreeChests();
    }

    private MainHubChestVisualData DescribeSlot(int index, bool isOneUnlocking)
    {
        var state = chestModule.GetChestState(index);
        if (state == EChestState.Empty)
        {
            return MainHubChestVisualData.Empty;
        }

        // CantStart is made up here for display only, from a Locked slot. The video is offered
        // only while the slot is counting down.
        return new MainHubChestVisualData(
            state == EChestState.Locked && isOneUnlocking ? EChestState.CantStart : state,
            chestModule.GetChestPrice(index),
            chestModule.GetNormalChestTotalTime(index),
            chestModule.GetNormalChestRemainingTime(index),
            IsTabjoyAvailable: state == EChestState.Unlocking && CanWatchVideo(index))
        {
            ChestSprite = chestModule.ChestsData[SubtypeOf(index)].MainTexture,
        };
    }

    private void ShowFreeChests()
    {
        var (first, second) = shownFreeChests = FreeChests;
        screen.FreeChestButton.Setup(onlyOneChest: !first, first, second, FreeChestTimer, isTimerVisible: !(first && second));
    }

    private void UpdateUnlockingChest(int index)
    {
        var remaining = chestModule.GetNormalChestRemainingTime(index);
        // The state changes here, so every slot is described anew: the others may now go from
        // CantStart back to Locked. The guide is told first.
        if (remaining == ChestModule.Ready)
        {
            GameEngine.CoroutineRunner(guide.NotifyTutorialEvent(ETutorialEvent.ChestUnlocked));
            SetAllChest();
        }
        else if (remaining != chestDatas[index].Timer)
        {
            // Only time and price move during a countdown. State and video offer stay as
            // SetAllChest last set them.
            chestDatas[index] = chestDatas[index] with { Timer = remaining, Cost = chestModule.GetChestPrice(index) };
            screen.ChestButtons[index].UpdateUnlockingChest(chestDatas[index]);
        }
    }

    private ChestSubtype SubtypeOf(int index) => chestModule.GetAllNormalChest[index].Subtype;

    /// <summary>
    /// A video can be used once per chest, never on the tutorial's chest, and only after the main
    /// tutorial is completed.
    /// </summary>
    private bool CanWatchVideo(int index) =>
        chestModule.GetAllNormalChest[index] is { tapjoyReductionApplied: false, Subtype: not ChestSubtype.TUTORIAL }
        && guide.CurrentMainStep == ETutorialMainStep.TutorialCompleted
        && GameEngine.Module<IAnalyticsModule>().IsRewardedVideoAvailable(EPlacement.CHEST_TIMER);

    private void ScreenOnChestButtonClicked(int index)
    {
        // Empty and CantStart fall through without effect.
        switch (chestDatas[index].State)
        {
            case EChestState.Locked:
                ShowPreview(index, EChestPreviewButtonType.StartUnlock, () => hub.StartTask(StartChest(index)));
                break;
            case EChestState.Unlocking:
                ShowPreview(index, EChestPreviewButtonType.Unlock, () => FinishEarly(index));
                break;
            case EChestState.Unlocked:
                OpenChest(SubtypeOf(index), index);
                break;
        }
    }

    private void ScreenOnFreeChestButtonClicked()
    {
        if (FreeChests != (false, false))
        {
            OpenChest(ChestSubtype.FREE, ChestModule.NoSlot);
        }
    }

    private void ScreenOnEclipseChestButtonClicked()
    {
        // Both kinds of gem must reach the price, so the scarcer one decides: with plenty of suns
        // and too few moons the prompt appears instead.
        if (Math.Min(inventoryModule.SunGems, inventoryModule.MoonGems) >= GemChests.Price)
        {
            OpenChest(ChestSubtype.ECLIPSE, ChestModule.NoSlot);
        }
        else
        {
            uiModule.ShowOverHub(EScreen.EclipseChestPrompt);
        }
    }

    private void ShowPreview(int index, EChestPreviewButtonType buttonType, Action buttonCallback)
    {
        var (shown, isUnlocking) = (chestDatas[index], buttonType == EChestPreviewButtonType.Unlock);
        // Cost, timer and affordability are fixed when the prompt is built. A chest not yet
        // started shows its full duration, a running one the time left.
        var chest = ChestPreviewVisualData.ExtractVisualData(SubtypeOf(index), chestModule.GetAllNormalChest[index].tier) with
        {
            Cost = shown.Cost,
            IsAffordable = inventoryModule.HardCurrency >= shown.Cost,
            CurrencyTextureId = inventoryModule.Config.HardCurrencyTextureId,
            Timer = isUnlocking ? shown.Timer : shown.Duration,
            CanWatchVideo = shown.IsTabjoyAvailable,
        };
        uiModule.ShowView(EScreen.ChestPreviewPrompt, EViewLayer.Prompt, new ChestPreviewPromptControllerInfo(chest, buttonType, buttonCallback));
    }

    /// <summary>Asks anew: the timer has gone on behind the prompt.</summary>
    private void FinishEarly(int index)
    {
        if (chestModule.GetChestState(index) == EChestState.Unlocked)
        {
            OpenChest(SubtypeOf(index), index);
        }
        else if (inventoryModule.HardCurrency >= chestModule.GetChestPrice(index))
        {
            // Price and balance are read again here, because those in the preview may be out of
            // date by the time of the click.
            hub.StartTask(UnlockChest(index));
        }
        else
        {
            Shortage.Tell(Price.Shards(chestModule.GetChestPrice(index)));
        }
    }

    private IEnumerator StartChest(int index)
    {
        using var waiting = processingModule.Hold($"StartChest{index}");
        var start = chestModule.StartChest(index);
        // Success is read only after this wait. The hold lasts until the routine ends, on either
        // branch.
        yield return start.Coroutine;
        if (start.Success)
        {
            SetAllChest();
            if (guide.CurrentMainStep == ETutorialMainStep.TutorialCompleted)
            {
                // They would shorten the wait that begins now.
                guide.StartContextualTutorial(EContextualTutorial.Shards);
            }

            // Checked after the shards lesson may have begun, so that the lesson can count as a
            // tutorial in progress and put the registration off.
            if (!guide.IsTutorialInProgress())
            {
                GameEngine.Module<INotificationModule>().RegisterForNotification();
            }
        }
        else
        {
            InfoPopup.ShowServerErrorHandlingMessage(EServerError.StartChestError, guide.RepeatLesson);
        }
    }

    private IEnumerator UnlockChest(int index)
    {
        // A player who left the hub meanwhile would have paid and come back to a running timer.
        using var waiting = processingModule.Hold($"UnlockChest{index}");
        var unlock = chestModule.UnlockChest(index);
        yield return unlock.Coroutine;
        if (!unlock.Success)
        {
            InfoPopup.ShowServerErrorHandlingMessage(EServerError.UnlockChestError);
            yield break;
        }

        // Must come before SetAllChest, which asks the module for each slot's state. OpenChest
        // then starts a routine with a hold of its own, while this one ends and releases its hold.
        chestModule.FakeUnlockChest(index);
        SetAllChest();
        OpenChest(SubtypeOf(index), index);
    }

    private void OpenChest(ChestSubtype subtype, int index) => hub.StartTask(OpenChestRoutine(subtype, index));

    private IEnumerator OpenChestRoutine(ChestSubtype subtype, int index)
    {
        IsOpenningChest = true;
        using var waiting = processingModule.Hold($"{subtype}:{index}");
        var open = chestModule.OpenChest(subtype, index);
        yield return open.Coroutine;
        // Either no data or data without items counts as failure. The flag is cleared on this path
        // too, as the end of the routine is not reached.
        if (open.Data?.items is not { } items)
        {
            IsOpenningChest = false;

            // The prompt of the gem chests leaves it hidden.
            uiModule.RevealHub();
            InfoPopup.ShowServerErrorHandlingMessage(EServerError.OpenChestError, guide.RepeatLesson);
            yield break;
        }

        var flow = GameEngine.Module<IOpenLootFlowModule>().OpenLoot(items, EScreen.MainHubScreen, [.. MainHubScreenController.HubAndBar]);
        // The slots are described again when the player quits the loot, so the opened chest does
        // not stay on show.
        flow.QuitClicked += SetAllChest;
        // Released as soon as the loot screen is shown; otherwise the hold would last through the
        // whole flow and the calm after it. The using disposes it a second time at the end, so
        // Dispose must bear being called twice.
        flow.ScreenShown += waiting.Dispose;
        yield return flow.Execute(waitForScreenDestroy: true);
        yield return new WaitForSeconds(CalmSeconds);
        IsOpenningChest = false;
    }
}
