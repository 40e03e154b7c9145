using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>A chest to look at, and the one thing that can be done with it.</summary>
/// <param name="ButtonCallback">Runs when the player does it, before the prompt closes.</param>
public sealed record ChestPreviewPromptControllerInfo(ChestPreviewVisualData ChestData, EChestPreviewButtonType ButtonType, Action? ButtonCallback = null)
    : IScreenControllerInfo;
