namespace Fennow.Game.Match.Ai;

/// <summary>What the behaviours of one unit remember and tell each other during a turn.</summary>
public sealed class AiBlackboard
{
    /// <summary>Whether its attack was a choice when that was last asked; the portal's protection then gives way.</summary>
    public bool CanAttackHero { get; set; }

    /// <summary>Whether its set knows how to protect the portal.</summary>
    public bool GuardsPortal { get; init; }

    public int SpellCastDoneThisTurn { get; set; }

    /// <summary>The tiles by which its moves to an attack fall short, once they are drawn.</summary>
    public int? MoveRangeModifier { get; set; }
}
