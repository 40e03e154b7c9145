using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>The level reached and the orbs that it gives. Not built yet: the prompt that takes it.</summary>
public sealed record LevelUpPromptControllerInfo(int Level, int RewardCount) : IScreenControllerInfo;
