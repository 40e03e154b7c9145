using Fennow.Engine.Localisation;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Framework.Popups;

/// <summary>What every popup prompt says: <c>Title = static texts => texts["Screens/PopupPrompt/TitleInitModuleError"]</c>.</summary>
public abstract record PopupPromptControllerInfo : IScreenControllerInfo
{
    public Wording Title { get; init; } = static _ => "";

    public Wording Message { get; init; } = static _ => "";

    public Wording Confirm { get; init; } = static texts => texts["Screens/PopupPrompt/btnConfirm"];

    public Wording Cancel { get; init; } = static texts => texts["Screens/PopupPrompt/btnCancel"];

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
