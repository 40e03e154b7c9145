namespace Fennow.Game.Match.Spells.Info;

/// <summary>One line in the description of a spell or a status.</summary>
public readonly record struct SpellEffectInfo(ESpellInfoType Type, int Value = 0, bool IsPercentage = false)
{
    /// <summary>Whether it adds to another number or takes from it. An amount such as a burn's stands for itself.</summary>
    public bool IsChange { get; init; }

    /// <summary>As the player reads it: a change has its sign, and what lasts is counted in the turns of one player.</summary>
    public FormattableString DisplayValue => (IsPercentage, IsChange) switch
    {
        (true, true) => $"{Value / 100m:+0%;-0%}",
        (true, false) => $"{Value / 100m:0%}",
        (false, true) => $"{Value:+0;-0}",
        _ => $"{(IsInTurns ? Value / 2 : Value)}",
    };

    private bool IsInTurns => Type is ESpellInfoType.FreezeDuration or ESpellInfoType.StunDuration or ESpellInfoType.TrapDuration;

    public override string ToString() => $"{Type} {Value} {(IsPercentage ? "IsPercentage" : "")}";
}
