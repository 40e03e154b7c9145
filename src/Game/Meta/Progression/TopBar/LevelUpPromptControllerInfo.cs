using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The level reached and the orbs that it gives, or the gold in their place.</summary>
public sealed record LevelUpPromptControllerInfo(int Level, int RewardCount, bool IsGold = false) : IScreenControllerInfo;
