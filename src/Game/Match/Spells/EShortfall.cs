namespace Fennow.Game.Match.Spells;

/// <summary>Why a spell would not do to a target what it is cast for. It may be cast all the same.</summary>
public enum EShortfall
{
    None,

    /// <summary>Nobody is stunned, frozen or silenced twice in a row, nor slowed twice at once.</summary>
    Steady,

    /// <summary>The target has not moved or acted yet, and so gains no further turn.</summary>
    NotTired,

    /// <summary>The target is stunned, and a further turn would not free it.</summary>
    Held,

    /// <summary>The target's owner has no mana to lose.</summary>
    WithoutMana,

    /// <summary>There is neither a second hireling to change places with nor anything to heal.</summary>
    NothingToSwap,

    /// <summary>The target has all of its life, and the spell does nothing but heal.</summary>
    NotHurt,

    /// <summary>The target cannot be moved: something is in its way, or it is there already.</summary>
    NoRoom,

    /// <summary>The target cannot be moved: the first tile on its way has a guard or a trap against it.</summary>
    HeldBack,
}
