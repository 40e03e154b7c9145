namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>What a chest slot shows.</summary>
public enum EChestState
{
    Empty = 0,

    /// <summary>Its timer has not been started.</summary>
    Locked = 1,
    Unlocking = 2,
    Unlocked = 3,

    /// <summary>Locked while another timer runs. Only screens tell it from <see cref="Locked"/>.</summary>
    CantStart = 4,
}
