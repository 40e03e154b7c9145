using Fennow.Game.Core.Modules;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>What every popup prompt says. All texts are given in the player's language, not as terms.</summary>
public abstract record PopupPromptControllerInfo : IScreenControllerInfo
{
    public string Title { get; init; } = "";

    public string Message { get; init; } = "";

    public string Confirm { get; init; } = GameEngine.Platform.Texts["Screens/PopupPrompt/btnConfirm"];

    public string Cancel { get; init; } = GameEngine.Platform.Texts["Screens/PopupPrompt/btnCancel"];

    /// <summary>Shown on a disc above the title.</summary>
    public TextureId IconId { get; init; } = TextureId.Invalid;

    /// <summary>Whether it has a close button.</summary>
    public bool AllowClose { get; init; } = true;
}

/// <summary>A popup prompt that stays until its owner closes it.</summary>
public sealed record NoButtonPopupPromptControllerInfo : PopupPromptControllerInfo;

/// <summary>A popup prompt with one button; the close button does the same.</summary>
public sealed record SingleButtonPopupPromptControllerInfo : PopupPromptControllerInfo
{
    public SoundId OverrideConfirmSound { get; init; } = SoundId.Invalid;

    /// <summary>Runs before the prompt closes.</summary>
    public Action? ConfirmClickCallback { get; init; }
}

/// <summary>A popup prompt that asks; the close button cancels.</summary>
public sealed record DualButtonPopupPromptControllerInfo : PopupPromptControllerInfo
{
    public SoundId OverrideConfirmSound { get; init; } = SoundId.Invalid;

    public SoundId OverrideCancelSound { get; init; } = SoundId.Invalid;

    /// <summary>Both run before the prompt closes.</summary>
    public Action? ConfirmClickCallback { get; init; }

    public Action? CancelClickCallback { get; init; }
}
