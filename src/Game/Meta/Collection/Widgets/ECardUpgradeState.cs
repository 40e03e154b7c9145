namespace Fennow.Game.Meta.Collection.Widgets;

/// <summary>How a card stands to its next level.</summary>
public enum ECardUpgradeState
{
    Normal = 0,

    /// <summary>The player has the copies for it, though perhaps not the gold.</summary>
    CanUpgrade = 1,
    Maxed = 2,
}
