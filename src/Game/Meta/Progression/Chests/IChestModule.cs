using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>The player's chests.</summary>
public interface IChestModule
{
    /// <summary>The chest that the player's gems can open.</summary>
    GemChestDto? GemChest { get; set; }
}
