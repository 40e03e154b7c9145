using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The level reached and the orbs that it gives.</summary>
public sealed record LevelUpPromptControllerInfo(int Level, int RewardCount) : IScreenControllerInfo;
