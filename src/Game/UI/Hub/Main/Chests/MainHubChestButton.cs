/*
 * Draws one chest slot from a MainHubChestVisualData and decides what a click on it does. Setup
 * applies the whole description and is the one place where the state changes; UpdateUnlockingChest
 * then refreshes only the timer, cost and bar of a running countdown. A chest that becomes ready
 * therefore needs another Setup.
 */
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.Core.Time;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Shop.Paying;
using Fennow.Game.Presentation.Sound;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Main.Chests;

/// <summary>One chest slot: empty, waiting, counting down or ready. One that has to wait for another says so by itself.</summary>
public sealed class MainHubChestButton : Component
{
    /// <summary>
    /// Kept from the last Setup, because a click arrives without any data.
    /// </summary>
    private EChestState currentState;

    public Action? ButtonCallback { get; set; }

    public required UButton Button { get; set; }

    public required SceneObject EmptyState { get; set; }

    public required SceneObject LockedState { get; set; }

    public required SceneObject UnlockingState { get; set; }

    public required SceneObject UnlockedState { get; set; }

    public required SceneObject CantStartState { get; set; }

    public required SceneObject VideoOrState { get; set; }

    public required SceneObject VideoState { get; set; }

    public List<TextureItem> ChestSprites { get; } = [];

    public List<Text> LockedDurationTxt { get; } = [];

    public required CountdownText UnlockingTimerTxt { get; set; }

    public required Bar UnlockingBar { get; set; }

    public required Text UnlockingCostTxt { get; set; }

    public required TextureItem UnlockingCurrencyImage { get; set; }

    public required Animator FloatingAlertAnimator { get; set; }

    public string FloatingAlertAppearTrigger { get; set; } = "";

    [SoundName]
    public SoundId AlertSound { get; set; } = SoundId.Invalid;

    public void Setup(MainHubChestVisualData data)
    {
        currentState = data.State;
        ChestSprites.ForEach(image => image.UpdateTextureIfValid(data.ChestSprite));
        LockedDurationTxt.ForEach(text => text.Compose(_ => UITimerUtil.GetTimerString(data.Duration)));
        UnlockingCurrencyImage.UpdateTextureIfValid(data.CurrencySprite);
        UnlockingTimerTxt.Show(data.Timer);
        ShowProgress(data);

        // A slot that can't start stays clickable, or its alert could not be triggered. Only an
        // empty one is dead.
        Button.Interactable = currentState != EChestState.Empty;
        EmptyState.SetActive(currentState == EChestState.Empty);
        LockedState.SetActive(currentState == EChestState.Locked);
        UnlockingState.SetActive(currentState == EChestState.Unlocking);
        UnlockedState.SetActive(currentState == EChestState.Unlocked);
        CantStartState.SetActive(currentState == EChestState.CantStart);
    }

    /// <summary>May be called every frame.</summary>
    public void UpdateUnlockingChest(MainHubChestVisualData data)
    {
        // The price and bar are redrawn only when the timer text's Show returns true, which spares
        // that work on the other frames.
        if (UnlockingTimerTxt.Show(data.Timer))
        {
            ShowProgress(data);
        }
    }

    public void OnChestButtonClick()
    {
        // The owner is not told of this click; the alert is the whole answer.
        if (currentState == EChestState.CantStart)
        {
            FloatingAlertAnimator.SetTrigger(FloatingAlertAppearTrigger);
            InterfaceSounds.Play(AlertSound);
        }
        else
        {
            ButtonCallback?.Invoke();
        }
    }

    private void ShowProgress(MainHubChestVisualData data)
    {
        // Below 1 there is nothing to pay, so the currency icon goes, and so does the video offer
        // even when a video is available.
        var isFree = data.Cost < 1;
        Price.WriteCost(UnlockingCostTxt, data.Cost);
        UnlockingCurrencyImage.Object.SetActive(!isFree);
        VideoOrState.SetActive(data.IsTabjoyAvailable && !isFree);
        VideoState.SetActive(data.IsTabjoyAvailable && !isFree);
        // The share of the wait that is over: with 900 of 3600 seconds left it is 0.75. An empty
        // slot has a duration of 0 and gets 0 instead of a division by zero.
        UnlockingBar.Value = data.Duration > 0 ? 1 - (data.Timer / data.Duration) : 0;
    }
}
