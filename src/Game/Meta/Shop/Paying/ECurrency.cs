namespace Fennow.Game.Meta.Shop.Paying;

/// <summary>What the player pays with.</summary>
public enum ECurrency
{
    Gold,
    Shards,
    Orbs,
}
