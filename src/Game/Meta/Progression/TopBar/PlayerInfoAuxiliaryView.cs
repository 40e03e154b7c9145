/*
 * Passes account data on to the widgets of the top bar and raises events for its two buttons.
 * Balances go through SetBalance, which decides between a roll and an immediate count by the state
 * of the part that holds the counter. Parts are found in InfoDisplays by their Info value, and a
 * part that is missing is skipped. Rolls are ended as soon as their counter goes out of sight,
 * both when a part is hidden and when the whole bar is not drawn.
 */
using Fennow.Engine.UI;
using Fennow.Game.Content.Textures;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The bar above the menus: name, clan, level, gold and shards. Other screens may call it too.</summary>
public sealed class PlayerInfoAuxiliaryView : ScreenView
{
    public event Action? SettingsButtonClicked;

    public event Action? GoldAddButtonClicked;

    public required Text PlayerNameTxt { get; set; }

    public required Text PlayerClanTxt { get; set; }

    public required TextureItem PlayerClanImage { get; set; }

    public required PlayerInfoProgressBar LevelProgressBar { get; set; }

    public required PlayerInfoCurrencyAnimator GoldAnimator { get; set; }

    public required PlayerInfoCurrencyAnimator ShardsAnimator { get; set; }

    public List<PlayerInfoAuxiliaryDisplay> InfoDisplays { get; } = [];

    public void SetPlayerData(string playerName, string playerClan, TextureId playerClanTextureId)
    {
        SetPlayerUsername(playerName);
        PlayerClanTxt.Value = playerClan;

        // Without a clan it shows the sprite that its template names.
        PlayerClanImage.UpdateTexture(playerClanTextureId.IsValid ? playerClanTextureId : PlayerClanImage.TextureId);
    }

    public void SetPlayerUsername(string playerName) => PlayerNameTxt.Value = playerName;

    public void SetLevelInfo(bool fromInit) => LevelProgressBar.SetLevelInfo(fromInit);

    public void PreviewLevelXP(int levelXP, int totalXP) => LevelProgressBar.PreviewLevelXP(levelXP, totalXP);

    public void HidePreviewLevelXP() => LevelProgressBar.HidePreviewLevelXP();

    public void SetGoldInfo(int previousGold, int newGold, bool animate) => SetBalance(EPlayerInfoDisplay.GoldBar, previousGold, newGold, animate);

    public void SetShardsInfo(int previousShards, int newShards, bool animate) =>
        SetBalance(EPlayerInfoDisplay.ShardsBar, previousShards, newShards, animate);

    /// <summary>Does nothing for a group of parts, or a part that the bar does not have.</summary>
    public void SetDisplayState(EPlayerInfoDisplay display, EPlayerInfoDisplayState state)
    {
        Find(display)?.Show(state);
        // A counter that is fading out takes its final count and stops its looping sound;
        // greyed-out parts keep rolling.
        if (state == EPlayerInfoDisplayState.Hidden)
        {
            CounterOf(display)?.EndRoll();
        }
    }

    public void OnSettingsButtonClick() => SettingsButtonClicked?.Invoke();

    public void OnGoldAddButtonClick() => GoldAddButtonClicked?.Invoke();

    protected override void Update_Internal()
    {
        // Runs on each update while the bar is not drawn, which costs little: EndRoll does nothing
        // unless a roll is under way.
        if (!IsDrawn)
        {
            GoldAnimator.EndRoll();
            ShardsAnimator.EndRoll();
        }
    }

    private PlayerInfoAuxiliaryDisplay? Find(EPlayerInfoDisplay info) => InfoDisplays.Find(display => display.Info == info);

    /// <summary>
    /// Only gold and shards have a counter; for other parts the null makes the callers do nothing.
    /// </summary>
    private PlayerInfoCurrencyAnimator? CounterOf(EPlayerInfoDisplay part) => part switch
    {
        EPlayerInfoDisplay.GoldBar => GoldAnimator,
        EPlayerInfoDisplay.ShardsBar => ShardsAnimator,
        _ => null,
    };

    private void SetBalance(EPlayerInfoDisplay part, int previous, int current, bool animate)
    {
        // Rolls only where the player can see it: the part must exist and be Revealed, not hidden
        // or greyed out.
        if (animate && previous != current && Find(part)?.State == EPlayerInfoDisplayState.Revealed)
        {
            CounterOf(part)?.Roll(previous, current);
        }
        else
        {
            // Also taken when the balance is unchanged. If a roll from 100 to 150 is under way and
            // an update brings 150 again, SetCounter lets that roll go on.
            CounterOf(part)?.SetCounter(current);
        }
    }
}
