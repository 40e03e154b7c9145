/*
 * Passes presses out as events and writes given values into widgets. Click methods, and the chest
 * callbacks set in Initialize_Internal, go through Raise, which folds the deck preview before
 * telling subscribers. Data comes in through the Set methods, which overwrite what was shown and
 * hold no copy. The battle button's intro plays on reveal and depends on BattleSection.ShowSection
 * having run before.
 */
using System.Collections;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Framework.Widgets;
using Fennow.Game.UI.Hub.Main.Chests;
using Fennow.Game.UI.Hub.Main.Loadout;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Main;

/// <summary>
/// The hub's widgets around the hero's stage. It keeps nothing of the game. Whatever is pressed closes the deck preview
/// first, and is then told by an event.
/// </summary>
public sealed class MainHubScreenView : ScreenView
{
    public event Action? EclipseChestButtonClicked;

    public event Action? FreeChestButtonClicked;

    public event Action<int>? ChestButtonClicked;

    public event Action<int>? DeckSelectionButtonClicked;

    public event Action<int>? DeckPreviewSlotClicked;

    public event Action? CampaignBattleButtonClicked;

    public event Action? PVPBattleButtonClicked;

    public event Action? LeaderBoardsButtonClicked;

    public event Action? NewsFeedButtonClicked;

    public event Action? TiersButtonClicked;

    public event Action? HeroButtonClicked;

    public event Action? Minion1ButtonClicked;

    public event Action? Minion2ButtonClicked;

    public event Action? PassiveAbilityButtonClicked;

    public event Action? ActiveAbilityButtonClicked;

    public required MainHubDeck Deck { get; set; }

    public required UToggleButton DeckPreviewToggle { get; set; }

    public required Animator DeckPreview { get; set; }

    public required EclipseChestButton EclipseChestButton { get; set; }

    public required MainHubFreeChestButton FreeChestButton { get; set; }

    /// <summary>At least as many as the services give slots.</summary>
    public List<MainHubChestButton> ChestButtons { get; } = [];

    public required MainHubBattleSection BattleSection { get; set; }

    public required CountdownText TimerCoins { get; set; }

    public required TextureItem TierImage { get; set; }

    public required Text TierTitleTxt { get; set; }

    public required Text TiersTxt { get; set; }

    /// <summary>What the tier's button gains when there is no trophy left to win.</summary>
    public required SceneObject ButtonTiersMaxed { get; set; }

    /// <summary>
    /// Without an earlier ShowSection no animator has been chosen, and nothing plays.
    /// </summary>
    public override void OnRevealed() => BattleSection.PlayBattleAnim();

    /// <summary>Slots that the list does not reach are empty.</summary>
    public void SetChestButtonsData(IReadOnlyList<MainHubChestVisualData> chestDatas)
    {
        // Walks the buttons, not the data, so stale chests are cleared: with four buttons and two
        // entries, buttons 2 and 3 are set to Empty. Entries beyond the last button are not shown.
        foreach (var (index, button) in ChestButtons.Index())
        {
            button.Setup(index < chestDatas.Count ? chestDatas[index] : MainHubChestVisualData.Empty);
        }
    }

    public void SetTiersData(int trophies, string titleTerm, TextureId tierTextureId, bool isMaxedTier)
    {
        // Written with digit grouping and no decimals, by the current culture: 12500 reads 12,500
        // in English.
        TiersTxt.Write($"{trophies:n0}");
        TierTitleTxt.Term = titleTerm;
        TierImage.UpdateTextureIfValid(tierTextureId);
        ButtonTiersMaxed.SetActive(isMaxedTier);
    }

    /// <summary>May be called every frame.</summary>
    public void SetDoubleCoinTimer(float seconds) => TimerCoins.Show(seconds);

    /// <summary>
    /// Events are triggered here, unlike in the deck's preset toggles, so that listeners of the
    /// toggle hear of the closing as they would after a press.
    /// </summary>
    public void CloseDeckPreview() => DeckPreviewToggle.SetToggleValue(false, triggerEvents: true, forceState: true);

    /// <summary>
    /// Both names must match states of the DeckPreview animator.
    /// </summary>
    public void OnDeckPreviewToggled(bool isOpen) => DeckPreview.Play(isOpen ? "Opening" : "Closing");

    public void OnCampaignBattleButtonClick() => Raise(CampaignBattleButtonClicked);

    public void OnPVPBattleButtonClick() => Raise(PVPBattleButtonClicked);

    public void OnLeaderboardsButtonClick() => Raise(LeaderBoardsButtonClicked);

    public void OnTiersButtonClick() => Raise(TiersButtonClicked);

    public void OnNewsFeedButtonClick() => Raise(NewsFeedButtonClicked);

    public void OnHeroButtonClick() => Raise(HeroButtonClicked);

    public void OnMinion1ButtonClick() => Raise(Minion1ButtonClicked);

    public void OnMinion2ButtonClick() => Raise(Minion2ButtonClicked);

    public void OnPassiveAbilityButtonClick() => Raise(PassiveAbilityButtonClicked);

    public void OnActiveAbilityButtonClick() => Raise(ActiveAbilityButtonClicked);

    /// <summary>
    /// The index is handed on unchanged and ends as the preset index in SelectPreset.
    /// </summary>
    public void OnDeckSelectionButtonClick(int index) => Raise(DeckSelectionButtonClicked, index);

    public void OnCardClick(int index) => Raise(DeckPreviewSlotClicked, index);

    protected override IEnumerator Initialize_Internal()
    {
        // The callbacks are set one frame later; until then a press on the free chest finds no
        // callback and is dropped.
        yield return null;
        // The lambda reads the event at the time of the press. Handing over the event's present
        // value instead would miss handlers that subscribe later.
        EclipseChestButton.ButtonCallback = () => Raise(EclipseChestButtonClicked);
        FreeChestButton.ButtonCallback = () => Raise(FreeChestButtonClicked);
        foreach (var (index, button) in ChestButtons.Index())
        {
            // Each pass of the loop has its own index, so the third button keeps raising 2 after
            // the loop has ended.
            button.ButtonCallback = () => Raise(ChestButtonClicked, index);
        }
    }

    /// <summary>The back key is handed to the bars above the hub, which have no use for it.</summary>
    protected override void Update_Internal()
    {
        if (Platform.Interface.Focus.IsBackPressed)
        {
            CloseDeckPreview();
        }
    }

    private void Raise(Action? clicked)
    {
        // Closing comes first, so that a handler which opens a prompt or another screen finds the
        // preview already told to fold. With no subscriber, the press still closes it.
        CloseDeckPreview();
        clicked?.Invoke();
    }

    /// <summary>
    /// Same order as above, for presses that carry a zero-based position in a list.
    /// </summary>
    private void Raise(Action<int>? clicked, int index)
    {
        CloseDeckPreview();
        clicked?.Invoke(index);
    }
}
