namespace Fennow.Game.Meta.Progression.Chests.Preview;

/// <summary>What the player can do with the chest that is looked at.</summary>
public enum EChestPreviewButtonType
{
    None = 0,
    StartUnlock = 1,
    Unlock = 2,
    Claim = 3,
}
