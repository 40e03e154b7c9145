namespace Fennow.Game.UI.Framework.Popups;

/// <summary>What the backend did not do. Each is the end of three terms: those of a popup's title, message and button.</summary>
public enum EServerError
{
    InitModuleError,
    InGamePurchaseError,
    AbilityPurchaseError,
    OpenChestError,
    GetChestError,
    StartChestError,
    UnlockChestError,
    ClaimQuestError,
    GetActiveQuestError,
    ClaimDailyRewardError,
    CardUpgradeError,
    SavePresetError,
    SelectPresetError,
}
