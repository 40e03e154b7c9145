/*
 * Gives each part of the top bar a bit of its own, so that one value can name several: AllGold is
 * 1 | 4 = 5, and AllButShardsBar is 63 without 32 = 31.
 */
namespace Fennow.Game.UI.Framework.TopBarLocks;

/// <summary>The parts of the top bar.</summary>
[Flags]
public enum EPlayerInfoDisplay
{
    AddGoldButton = 1,
    AddShardsButton = 2,
    GoldBar = 4,
    LevelBar = 8,
    SettingsButton = 16,
    ShardsBar = 32,

    AllButtons = AddGoldButton | AddShardsButton | SettingsButton,
    AllGold = AddGoldButton | GoldBar,
    AllShard = AddShardsButton | ShardsBar,
    All = AllButtons | GoldBar | LevelBar | ShardsBar,
    AllButShardsBar = All & ~ShardsBar,
    AllButGoldBar = All & ~GoldBar,
    AllButLevelBar = All & ~LevelBar,
}
