namespace Fennow.Game.Samples.Spells;

/// <summary>What an <see cref="Act"/> shows.</summary>
public enum EActKind
{
    Card,
    Ability,
    Attack,
    Status,
    Trap,

    /// <summary>An effect that the match plays by itself.</summary>
    Other,
}
