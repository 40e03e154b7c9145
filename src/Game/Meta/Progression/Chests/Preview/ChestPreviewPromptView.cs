/*
 * Shows a chest with its timer, its price and the one button that fits its state. SetChestData
 * fills everything in one go and decides whether the timer runs; from then on Update_Internal only
 * rewrites the remaining time. Clicks are passed on as events, and the controller decides what
 * they do.
 */
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Time;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Visuals;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>A chest, what it can hold, and the button for what can be done with it.</summary>
public sealed class ChestPreviewPromptView : ScreenView
{
    /// <summary>In the clock's real time; none while the timer does not run.</summary>
    private double? readyAt;

    public event Action? ButtonClicked;

    /// <summary>The player wants to watch the video.</summary>
    public event Action? OnUnlockNow;

    public required ChestDetails Details { get; set; }

    public required GemRow DayOrbs { get; set; }

    public required GemRow NightOrbs { get; set; }

    public required SceneObject Timer { get; set; }

    public required Text TimerCaptionTxt { get; set; }

    public required CountdownText TimerTxt { get; set; }

    public required SceneObject StartUnlockButton { get; set; }

    public required SceneObject UnlockButton { get; set; }

    public required Text CostTxt { get; set; }

    public required TextureItem CurrencyImage { get; set; }

    public required SceneObject ShardsPurse { get; set; }

    public required SceneObject ClaimButton { get; set; }

    public required SceneObject BtnUnlockNow { get; set; }

    public required UButton BtnUnlockOneHour { get; set; }

    /// <param name="videoMinutes">What a video takes off the timer.</param>
    public void SetChestData(ChestPreviewVisualData data, EChestPreviewButtonType buttonType, int videoMinutes)
    {
        Details.Show(data);
        // An eclipse chest needs both kinds of gems and shows both rows; the other two subtypes
        // named here show one each, and the remaining chests none.
        DayOrbs.Object.SetActive(data.Rarity is ChestSubtype.VOVAVOV or ChestSubtype.ECLIPSE);
        NightOrbs.Object.SetActive(data.Rarity is ChestSubtype.VIVARIRAD or ChestSubtype.ECLIPSE);
        // Only a chest that can be unlocked early has a running timer. For one that is yet to be
        // started, the same text shows the full time and stands still.
        ShowTimer(data.Timer, isRunning: buttonType == EChestPreviewButtonType.Unlock);
        ShowButtons(data, buttonType);
        ShowVideo(data, TimeSpan.FromMinutes(videoMinutes));
    }

    public void SetDayOrbsCount(int count) => DayOrbs.Show(count);

    public void SetNightOrbsCount(int count) => NightOrbs.Show(count);

    public void OnButtonClick() => ButtonClicked?.Invoke();

    public void OnVideoButtonClick() => OnUnlockNow?.Invoke();

    protected override void Update_Internal()
    {
        if (readyAt is { } moment)
        {
            // Rounded up, so that 59.2 seconds left read as 60 and zero is not shown before the
            // time is over.
            TimerTxt.Show((float)Math.Ceiling(moment - Platform.Clock.RealTime));
        }
    }

    private void ShowTimer(float seconds, bool isRunning)
    {
        Timer.SetActive(seconds > 0);
        TimerCaptionTxt.Term = isRunning ? "Screens/ChestPreviewPrompt/timeLeft" : "Screens/ChestPreviewPrompt/unlockTime";
        TimerTxt.Show(seconds);
        // Keeps the moment of the end and not the seconds left, so the display follows the clock
        // and gathers no error from frame to frame.
        readyAt = isRunning ? Platform.Clock.RealTime + seconds : null;
    }

    private void ShowButtons(ChestPreviewVisualData data, EChestPreviewButtonType buttonType)
    {
        // At most one of the three buttons is active, and with None there is none. The shards
        // purse goes with Unlock, the one action here that is paid for.
        StartUnlockButton.SetActive(buttonType == EChestPreviewButtonType.StartUnlock);
        UnlockButton.SetActive(buttonType == EChestPreviewButtonType.Unlock);
        ShardsPurse.SetActive(buttonType == EChestPreviewButtonType.Unlock);
        ClaimButton.SetActive(buttonType == EChestPreviewButtonType.Claim);
        CurrencyImage.UpdateTextureIfValid(data.CurrencyTextureId);
        // Without a cost there is no currency to show beside the text.
        CurrencyImage.Object.SetActive(data.Cost > 0);
        Price.WriteCost(CostTxt, data.Cost);
        CostTxt.Color = data.IsAffordable ? Color.White : UIColors.ShopUnaffordableRed;
    }

    /// <summary>Nobody needs to watch one for a chest that opens for nothing.</summary>
    private void ShowVideo(ChestPreviewVisualData data, TimeSpan gain)
    {
        var isOffered = data is { CanWatchVideo: true, Cost: > 0 };
        // Compares seconds with seconds, and the two buttons exclude each other. If a video takes
        // off 60 minutes, a timer of 3600 seconds offers to open the chest now, while 3601 offers
        // only the shorter wait.
        BtnUnlockNow.SetActive(isOffered && data.Timer <= gain.TotalSeconds);
        BtnUnlockOneHour.Object.SetActive(isOffered && data.Timer > gain.TotalSeconds);
        // The label is built from the gain that was handed in, so it stays right if a video is
        // worth something other than an hour.
        BtnUnlockOneHour.Label?.Compose(texts => texts.Get("Screens/ChestPreviewPrompt/videoLess", ("time", UITimerUtil.GetWholeMinutes(gain))));
    }
}
