using Fennow.Game.UI.Framework.Screens;

namespace Fennow.Game.Meta.Progression.Chests.Opening;

/// <summary>One chest to open before the player's eyes, and where to go afterwards.</summary>
public sealed record ChestOpeningPromptControllerInfo : IScreenControllerInfo
{
    public required ChestOpeningChestVisualData ChestData { get; init; }

    /// <summary>Runs when the player confirms, before the prompt closes.</summary>
    public Action? Callback { get; init; }

    /// <summary>Both balances include this chest.</summary>
    public int CurrentSoftCurrency { get; init; }

    public int CurrentHardCurrency { get; init; }

    /// <summary>Revealed again when the player confirms, if it is loaded.</summary>
    public EScreen PreviousScreen { get; init; }

    /// <summary>Another chest comes next, so the menu stays away.</summary>
    public bool IsFollowed { get; init; }
}
